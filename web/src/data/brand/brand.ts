import { doc, getDoc } from 'firebase/firestore'
import { type BrandProfile, normalizeBrand } from '../../../../shared/brand/brand.ts'
import type { BrandKit } from '../../../../shared/brand/kit.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeDocument } from '../../services/changeDocument.ts'
import { db } from '../../services/database.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { dropCachedSuggestions } from '../manager/suggestions.ts'

export type { BrandProfile } from '../../../../shared/brand/brand.ts'

const EMPTY = normalizeBrand(undefined)

const pathOf = (wsId: string) => recordPath(`workspaces/${wsId}`, 'brand', 'profile')

export function useBrand(wsId: string | null | undefined) {
  const {
    item,
    error,
    timedOut,
    isKnown = false,
  } = useLiveDocument(wsId ? pathOf(wsId) : '', {
    label: '[brand] listener',
    toItem: normalizeBrand,
  })
  const profile = item ?? EMPTY
  return { profile, kit: profile.kit ?? null, loading: !isKnown && !error, isKnown, error, timedOut }
}

export const getBrand = async (wsId: string): Promise<BrandProfile> =>
  normalizeBrand((await getDoc(doc(db, pathOf(wsId)))).data())

/** Saves only the fields that `changesFor` returns for the server's version, or nothing if it returns null. */
export async function saveBrand(
  wsId: string,
  changesFor: (stored: BrandProfile) => Partial<BrandProfile> | null,
): Promise<void> {
  await mergeDocument(doc(db, pathOf(wsId)), normalizeBrand, changesFor).finally(() =>
    dropCachedSuggestions(wsId),
  )
}

export const saveFirstKit = (wsId: string, kit: BrandKit): Promise<void> =>
  requireDelivery(saveBrand(wsId, (stored) => (stored.kit ? null : { kit })))

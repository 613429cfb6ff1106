import { doc, getDoc, serverTimestamp, setDoc } from 'firebase/firestore'
import { type BrandProfile, normalizeBrand } from '../../../../shared/brand/brand.ts'
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { dropCachedSuggestions } from '../manager/suggestions.ts'

export type { BrandProfile } from '../../../../shared/brand/brand.ts'

const EMPTY = normalizeBrand(undefined)

const pathOf = (wsId: string) => `workspaces/${wsId}/brand/profile`

export function useBrand(wsId: string | null | undefined) {
  const { item, error } = useLiveDocument(wsId ? pathOf(wsId) : '', {
    failure: '[brand] listener',
    toItem: normalizeBrand,
  })
  const profile = item ?? EMPTY
  return { profile, kit: profile.kit ?? null, loading: !item, error }
}

/** The profile as it is now. */
export const getBrand = async (wsId: string): Promise<BrandProfile> =>
  normalizeBrand((await getDoc(doc(db, pathOf(wsId)))).data())

/** Writes the given fields alone: each part of the profile has a screen of its own. */
export async function saveBrand(wsId: string, changes: Partial<BrandProfile>): Promise<void> {
  const fields = { ...changes, updatedAt: serverTimestamp() }
  await delivered(setDoc(doc(db, pathOf(wsId)), fields, { merge: true })).finally(() =>
    dropCachedSuggestions(wsId),
  )
}

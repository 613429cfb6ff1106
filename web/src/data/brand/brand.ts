/*
 * Reads, watches and saves the single brand profile of a workspace. Both ways of reading pass the
 * stored data through `normalizeBrand`, so a missing document gives the same profile as `EMPTY`.
 */
import { doc, getDoc } from 'firebase/firestore'
import { type BrandProfile, normalizeBrand } from '../../../../shared/brand/brand.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { db } from '../../services/database.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { mergeDocument } from '../../services/writeDocument.ts'
import { dropCachedSuggestions } from '../manager/suggestions.ts'

export type { BrandProfile } from '../../../../shared/brand/brand.ts'

/**
 * One shared object, so `profile` keeps its identity between renders until a document arrives.
 */
const EMPTY = normalizeBrand(undefined)

const pathOf = (wsId: string) => recordPath(`workspaces/${wsId}`, 'brand', 'profile')

export function useBrand(wsId: string | null | undefined) {
  const { item: profile = EMPTY, ...live } = useLiveDocument(wsId ? pathOf(wsId) : '', {
    label: '[brand] listener',
    toItem: normalizeBrand,
  })
  return { ...live, profile, kit: profile.kit ?? null }
}

export const getBrand = async (wsId: string): Promise<BrandProfile> =>
  normalizeBrand((await getDoc(doc(db, pathOf(wsId)))).data())

/** In the kit, only the given entries are written. */
export function saveBrand(wsId: string, { kit, ...others }: Partial<BrandProfile>): Promise<void> {
  // Merging an empty map would delete the stored kit.
  const fields = Object.keys(kit ?? {}).length > 0 ? { ...others, kit } : others
  // `finally` drops the cached suggestions after a failed write too, and the caller still gets the
  // rejection.
  return mergeDocument(doc(db, pathOf(wsId)), fields).finally(() => dropCachedSuggestions(wsId))
}

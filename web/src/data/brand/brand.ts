import { doc, getDoc, runTransaction, serverTimestamp, setDoc } from 'firebase/firestore'
import { type BrandProfile, normalizeBrand } from '../../../../shared/brand/brand.ts'
import type { BrandKit } from '../../../../shared/brand/kit.ts'
import { db } from '../../services/database.ts'
import { delivered, reached } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { dropCachedSuggestions } from '../manager/suggestions.ts'

export type { BrandProfile } from '../../../../shared/brand/brand.ts'

const EMPTY = normalizeBrand(undefined)

const pathOf = (wsId: string) => `workspaces/${wsId}/brand/profile`

export function useBrand(wsId: string | null | undefined) {
  const { item, error, timedOut } = useLiveDocument(wsId ? pathOf(wsId) : '', {
    failure: '[brand] listener',
    toItem: normalizeBrand,
  })
  const profile = item ?? EMPTY
  return { profile, kit: profile.kit ?? null, loading: !item, error, timedOut }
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

/** Gives the workspace a look if it has none. One that somebody has made stays, also where this page can't see it yet. */
export async function saveFirstKit(wsId: string, kit: BrandKit): Promise<void> {
  const profile = doc(db, pathOf(wsId))
  const write = runTransaction(db, async (transaction) => {
    const stored = await transaction.get(profile)
    if (normalizeBrand(stored.data()).kit) return
    transaction.set(profile, { kit, updatedAt: serverTimestamp() }, { merge: true })
  })
  await reached(write).finally(() => dropCachedSuggestions(wsId))
}

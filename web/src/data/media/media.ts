import {
  collection,
  doc,
  limit,
  onSnapshot,
  orderBy,
  query,
  serverTimestamp,
  updateDoc,
} from 'firebase/firestore'
import { getDownloadURL, ref } from 'firebase/storage'
import { useEffect, useMemo, useState } from 'react'
import { type Media, type MediaVariant, normalizeMedia } from '../../../../shared/media/media.ts'
import { db, storage } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

export type { Media, MediaVariant } from '../../../../shared/media/media.ts'

export const mediaCollection = (wsId: string) => collection(db, 'workspaces', wsId, 'media')

export type MediaById = Record<string, Media>

/** The workspace's pictures and videos, the newest first. */
export function useMedia(wsId: string | null | undefined, max = 200) {
  const live = useLiveQuery(
    wsId ? `${wsId}|${max}` : '',
    () => query(mediaCollection(wsId as string), orderBy('createdAt', 'desc'), limit(max)),
    { failure: '[media] listener', toItem: normalizeMedia },
  )
  const byId = useMemo<MediaById>(
    () => Object.fromEntries(live.items.map((one) => [one.id, one])),
    [live.items],
  )

  useEffect(() => {
    if (wsId && live.items.some(lacksAddresses)) ensureMediaUrls(wsId)
  }, [wsId, live.items])

  return { ...live, byId }
}

const MAY_BE_TRANSPARENT = /^image\/(?:png|webp|gif|avif|svg\+xml)$/

function lacksAddresses({ kind, status, urls, alphaChecked, contentType = '' }: Media): boolean {
  if (kind !== 'image' || status !== 'ready') return false
  return !urls || (!alphaChecked && MAY_BE_TRANSPARENT.test(contentType))
}

const askedFor = new Set<string>()
const requestMediaUrls = serverOperation<{ wsId: string }>('ensureMediaUrls')

/** Asks the backend to complete the pictures' records, once for each workspace and page load. */
export function ensureMediaUrls(wsId: string): void {
  if (!wsId || askedFor.has(wsId)) return
  askedFor.add(wsId)
  requestMediaUrls({ wsId }).catch((error) => console.warn('[media] ensureMediaUrls', error))
}

const NO_IDS: string[] = []

/**
 * The library, and with it the media that a post uses although they are older than what the library lists.
 * `isComplete` tells whether every one of them has been looked up; one that is missing then is gone.
 */
export function useAttachedMedia(wsId: string, ids: string[]) {
  const library = useMedia(wsId)
  const [older, setOlder] = useState<Record<string, Media | null>>({})
  const missing = library.loading ? NO_IDS : ids.filter((id) => !library.byId[id] && older[id] === undefined)
  const missingKey = missing.join()

  useEffect(() => {
    const learn = (id: string, media: Media | null) => setOlder((known) => ({ ...known, [id]: media }))
    const stops = (missingKey ? missingKey.split(',') : NO_IDS).map((id) =>
      onSnapshot(
        doc(mediaCollection(wsId), id),
        { includeMetadataChanges: true },
        (snapshot) => {
          if (snapshot.exists()) learn(id, normalizeMedia(snapshot.data(), id))
          // Only the server knows that there is none.
          else if (!snapshot.metadata.fromCache) learn(id, null)
        },
        () => learn(id, null),
      ),
    )
    return () => {
      for (const stop of stops) stop()
    }
  }, [wsId, missingKey])

  const byId = useMemo<MediaById>(() => {
    const found = Object.entries(older).filter((entry): entry is [string, Media] => entry[1] !== null)
    return { ...Object.fromEntries(found), ...library.byId }
  }, [older, library.byId])
  return { byId, isComplete: ids.length === 0 || (!library.loading && missing.length === 0) }
}

interface MediaEdit {
  wsId: string
  mediaId: string
  name?: string | null
  altText?: string | null
  tags?: string[] | null
}

export async function updateMedia({ wsId, mediaId, name, altText, tags }: MediaEdit): Promise<void> {
  const change = { name: name?.trim(), altText: altText ?? undefined, tags: tags ?? undefined }
  await delivered(updateDoc(doc(mediaCollection(wsId), mediaId), { ...change, updatedAt: serverTimestamp() }))
}

export const deleteMedia = serverOperation<{ wsId: string; mediaId: string }>('deleteMedia')

export const mediaName = ({ name, originalName, id }: Media): string => name || originalName || id

export const mediaVariantPath = (media: Media, name: MediaVariant = 'thumb'): string | null =>
  media.variants?.[name] ?? media.variants?.full ?? media.storagePath ?? null

const addresses = new Map<string, Promise<string | null>>()

/** Where a stored file can be downloaded, or null. Each path is asked for once in a page load. */
export function downloadUrl(path: string | null | undefined): Promise<string | null> {
  if (!path) return Promise.resolve(null)
  const known = addresses.get(path)
  if (known) return known
  const address = getDownloadURL(ref(storage, path)).catch(() => null)
  addresses.set(path, address)
  return address
}

/** Null until the address is known. */
export function useDownloadUrl(path: string | null | undefined): string | null {
  const [found, setFound] = useState<{ path: string; address: string | null }>()

  useEffect(() => {
    if (!path) return
    let isCurrent = true
    void downloadUrl(path).then((address) => isCurrent && setFound({ path, address }))
    return () => {
      isCurrent = false
    }
  }, [path])

  return path && found?.path === path ? found.address : null
}

/** Where a picture can be downloaded, or null while that is not known. Only the thumbnail stays transparent. */
export function usePictureUrl(media: Media | undefined, variant: MediaVariant = 'thumb'): string | null {
  const { urls = {}, hasAlpha } = media ?? {}
  const stored = (hasAlpha && urls.thumb) || urls[variant] || urls.full
  const asked = useDownloadUrl(stored || !media ? null : mediaVariantPath(media, variant))
  return stored || asked
}

/** Where a picture can be downloaded as a photo: whole, and with nothing to see through. */
export function usePhotoUrl(media: Media | undefined): string | null {
  const stored = media?.urls?.full || media?.urls?.thumb
  const asked = useDownloadUrl(stored || !media ? null : mediaVariantPath(media, 'full'))
  return stored || asked
}

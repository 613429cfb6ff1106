/*
 * Reads the media files of a workspace and finds the addresses under which they can be shown.
 * `useMedia` follows the newest records, and `useAttachedMedia` adds single listeners for files
 * outside that list. The picture hooks prefer the URLs stored in the record and otherwise ask the
 * storage for one, through a cache shared by the whole page. If listed images lack URLs, the
 * server is asked to add them, and the live list then shows the result.
 */
import { doc, limit, onSnapshot, orderBy, query } from 'firebase/firestore'
import { getDownloadURL, ref } from 'firebase/storage'
import { useEffect, useMemo, useState } from 'react'
import { type Media, type MediaVariant, normalizeMedia } from '../../../../shared/media/media.ts'
import { storage } from '../../services/database.ts'
import { isWaiting } from '../../services/listState.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { updateDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export type { Media, MediaVariant } from '../../../../shared/media/media.ts'

export const mediaCollection = (wsId: string) => wsCollection(wsId, 'media')

export type MediaById = Record<string, Media>

export function useMedia(wsId: string | null | undefined, max = 200) {
  const live = useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(mediaCollection(wsId as string), orderBy('createdAt', 'desc'), limit(max)),
    { label: '[media] listener', toItem: normalizeMedia },
  )
  const byId = useMemo<MediaById>(
    () => Object.fromEntries(live.items.map((one) => [one.id, one])),
    [live.items],
  )

  useEffect(() => {
    if (wsId && live.items.some(lacksUrls)) ensureMediaUrls(wsId)
  }, [wsId, live.items])

  return { ...live, byId }
}

const MAY_BE_TRANSPARENT = /^image\/(?:png|webp|gif|avif|svg\+xml)$/

/**
 * A ready JPEG with `urls` lacks nothing, but a ready PNG with `urls` still does until
 * `alphaChecked` is set, because its type may have transparency.
 */
function lacksUrls({ kind, status, urls, alphaChecked, contentType = '' }: Media): boolean {
  if (kind !== 'image' || status !== 'ready') return false
  return !urls || (!alphaChecked && MAY_BE_TRANSPARENT.test(contentType))
}

const requestedWorkspaces = new Set<string>()
const requestMediaUrls = serverOperation('ensureMediaUrls')

export function ensureMediaUrls(wsId: string): void {
  if (!wsId || requestedWorkspaces.has(wsId)) return
  // Added before the request starts, because the list may change several times while it runs and
  // each change calls this function again.
  requestedWorkspaces.add(wsId)
  requestMediaUrls({ wsId }).catch((error) => console.warn('[media] ensureMediaUrls', error))
}

const NO_IDS: string[] = []

const RETRY_MS = 10_000

/** Reads the newest media of the library, and also those with the given ids. Without `hasLibrary`, only the latter. */
export function useAttachedMedia(wsId: string, ids: string[], { hasLibrary = true } = {}) {
  const library = useMedia(hasLibrary ? wsId : null)
  const [singleMedia, setSingleMedia] = useState<Record<string, Media | 'gone' | 'unread'>>({})
  const [retryCount, setRetryCount] = useState(0)
  // While the library is still loading, no file is read singly, since the library may yet deliver
  // it.
  const unlisted = isWaiting(library) ? NO_IDS : ids.filter((id) => !library.byId[id])
  // Sorted and without duplicates, so that the listeners restart only if the set of ids changes:
  // b, a, b becomes "a,b".
  const unlistedKey = [...new Set(unlisted)].sort().join()

  // biome-ignore lint/correctness/useExhaustiveDependencies(retryCount): each new round retries the failed reads.
  useEffect(() => {
    let retryTimer: ReturnType<typeof setTimeout> | undefined
    const setMediaState = (id: string, state: Media | 'gone' | 'unread') =>
      setSingleMedia((known) => ({ ...known, [id]: state }))
    // Splitting an empty string would give one empty id, which is no valid document path. The
    // metadata changes are needed because a file missing in both the cache and the server causes
    // no other second event.
    const stops = (unlistedKey ? unlistedKey.split(',') : NO_IDS).map((id) =>
      onSnapshot(
        doc(mediaCollection(wsId), id),
        { includeMetadataChanges: true },
        (snapshot) => {
          if (snapshot.exists()) setMediaState(id, normalizeMedia(snapshot.data(), id))
          // A missing document in the cache may still exist on the server.
          else if (!snapshot.metadata.fromCache) setMediaState(id, 'gone')
        },
        (error) => {
          console.error('[media] attached', error)
          setMediaState(id, 'unread')
          // Firestore ends a listener after an error, so only a new round can read the file again.
          // However many reads fail, a round starts one timer.
          retryTimer ??= setTimeout(() => setRetryCount((before) => before + 1), RETRY_MS)
        },
      ),
    )
    return () => {
      clearTimeout(retryTimer)
      for (const stop of stops) stop()
    }
  }, [wsId, unlistedKey, retryCount])

  // Leaves out the `gone` and `unread` marks. If a file is in both places, the record from the
  // library wins.
  const byId = useMemo<MediaById>(() => {
    const found = Object.entries(singleMedia).filter(
      (entry): entry is [string, Media] => typeof entry[1] === 'object',
    )
    return { ...Object.fromEntries(found), ...library.byId }
  }, [singleMedia, library.byId])
  // A deleted file counts as known, because its lookup has an answer. One that could not be read
  // does not.
  const isKnown = (id: string) => singleMedia[id] !== undefined && singleMedia[id] !== 'unread'
  return {
    byId,
    /**
     * Whether all files with the given ids have been looked up. An id that is then missing in `byId` belongs to a
     * deleted file.
     */
    isComplete: ids.length === 0 || (!isWaiting(library) && unlisted.every(isKnown)),
    /** True only once the server has confirmed that the file is deleted. */
    isGone: (id: string) => singleMedia[id] === 'gone' && !library.byId[id],
    /** Whether a file could not be read. The read is retried automatically. */
    isFailing: unlisted.some((id) => singleMedia[id] === 'unread'),
  }
}

interface MediaTexts {
  name: string
  altText: string
}

export const getMediaTexts = ({ name, originalName = '', altText = '' }: Media): MediaTexts => ({
  name: name || originalName,
  altText,
})

/**
 * A name that isn't given stays undefined. One that is only spaces becomes empty, and
 * `getMediaTexts` then shows the original name instead.
 */
export const updateMedia = (
  wsId: string,
  mediaId: string,
  { name, altText }: Partial<MediaTexts>,
): Promise<void> => updateDocument(doc(mediaCollection(wsId), mediaId), { name: name?.trim(), altText })

export const deleteMedia = serverOperation('deleteMedia')

export const mediaName = ({ name, originalName, id }: Media): string => name || originalName || id

/**
 * Falls back from the wanted variant to the full one, then to the uploaded file. Null if the
 * record has no path at all.
 */
export const mediaVariantPath = (media: Media, name: MediaVariant = 'thumb'): string | null =>
  media.variants?.[name] ?? media.variants?.full ?? media.storagePath ?? null

const urlCache = new Map<string, Promise<string | null>>()

/**
 * Never rejects: a missing path and a failed request both give null. Calls for the same path share
 * one promise.
 */
export function downloadUrl(path: string | null | undefined): Promise<string | null> {
  if (!path) return Promise.resolve(null)
  const known = urlCache.get(path)
  if (known) return known
  const url = getDownloadURL(ref(storage, path)).catch(() => {
    // The failure is not cached, since the file may still be uploading.
    urlCache.delete(path)
    return null
  })
  // The `catch` above runs asynchronously, so its deletion comes after this line even if the
  // request fails at once.
  urlCache.set(path, url)
  return url
}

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

  // The address is stored with its path, so after a change of path the old picture's address is
  // not returned for the new one.
  return path && found?.path === path ? found.address : null
}

/** Only the thumbnail keeps transparency, so transparent pictures use it. */
export function usePictureUrl(media: Media | undefined, variant: MediaVariant = 'thumb'): string | null {
  const { urls = {}, hasAlpha } = media ?? {}
  // If `hasAlpha` is set, the thumbnail wins even when the caller asks for `full`.
  const storedUrl = (hasAlpha && urls.thumb) || urls[variant] || urls.full
  // Hooks must run on every render, so a null path stands for "nothing to request" when a stored
  // URL exists.
  const requestedUrl = useDownloadUrl(storedUrl || !media ? null : mediaVariantPath(media, variant))
  return storedUrl || requestedUrl
}

/** Prefers the full picture, which is opaque, unlike some thumbnails. */
export function usePhotoUrl(media: Media | undefined): string | null {
  const storedUrl = media?.urls?.full || media?.urls?.thumb
  const requestedUrl = useDownloadUrl(storedUrl || !media ? null : mediaVariantPath(media, 'full'))
  return storedUrl || requestedUrl
}

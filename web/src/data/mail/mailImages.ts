/*
 * Gets pictures ready for use in e-mails. An upload is first awaited until its processing is over,
 * then the backend is asked for a copy, whose URL is made absolute. `prepareMailImage` lets errors
 * through to the caller, while `prepareMailLogo` turns them into a result, so that a missing logo
 * need not stop the rest.
 */
import { doc, getDoc } from 'firebase/firestore'
import type { StarterOptions } from '../../../../shared/mail/starters/buildStarter.ts'
import { isBeingPrepared, type Media, normalizeMedia } from '../../../../shared/media/media.ts'
import { appOrigin } from '../../services/nativeBridge.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { watchDocument } from '../../services/watchDocument.ts'
import { mediaCollection } from '../media/media.ts'

/** Makes a path of this site absolute, because e-mails can't use relative URLs. */
export const toAbsoluteUrl = (url: string): string => (url.startsWith('/') ? `${appOrigin()}${url}` : url)

const requestMailImage = serverOperation('ensureMailImage')

/** Returns the URL of a copy of the picture that e-mails can show. */
export async function ensureMailImage(wsId: string, mediaId: string): Promise<{ src: string }> {
  const { src } = await requestMailImage({ wsId, mediaId })
  return { src: toAbsoluteUrl(src) }
}

/** Waits until the backend has processed a new upload. Null if the picture was deleted. */
const waitForMedia = (wsId: string, mediaId: string): Promise<Media | null> =>
  new Promise((resolve, reject) => {
    const stop = watchDocument(
      doc(mediaCollection(wsId), mediaId),
      (snapshot) => (snapshot.exists() ? normalizeMedia(snapshot.data(), mediaId) : null),
      (media, { fromCache }) => {
        // A cached record may be out of date, so only an answer from the server counts. A deleted
        // picture, and one without a status, end the wait at once.
        if (fromCache || (media?.status && isBeingPrepared(media))) return
        // Ends the listener, as the promise takes one answer only and later changes would go
        // nowhere.
        stop()
        resolve(media)
      },
      (error) => {
        stop()
        reject(error)
      },
    )
  })

export function prepareMailImage(wsId: string, mediaId: string) {
  async function prepare() {
    const media = await waitForMedia(wsId, mediaId)
    return { mediaId, ...(await ensureMailImage(wsId, mediaId)), alt: media?.altText ?? '' }
  }
  // One `requireDelivery` covers both the wait and the request for the copy.
  return requireDelivery(prepare())
}

export async function findFirstPicture(wsId: string, mediaIds: string[]): Promise<string | undefined> {
  // Reads one record after the other and stops at the first picture, so the order of `mediaIds`
  // decides which one is found.
  for (const id of mediaIds) {
    const snapshot = await requireDelivery(getDoc(doc(mediaCollection(wsId), id)))
    if (normalizeMedia(snapshot.data(), id).kind === 'image') return id
  }
  return undefined
}

interface PreparedLogo {
  /**
   * Null both when there is no picture to show and after an error; `failed` tells the two apart.
   */
  logo: StarterOptions['logo']
  failed: boolean
}

/** Never rejects. After an error, `logo` is null and `failed` is true. */
export async function prepareMailLogo(
  wsId: string,
  mediaId: string | null | undefined,
  alt = '',
): Promise<PreparedLogo> {
  if (!mediaId) return { logo: null, failed: false }
  try {
    // A logo that was deleted is no failure: the e-mail simply goes without one. The `await` must
    // stay inside the `try`, or a rejection would escape it.
    if (!(await requireDelivery(waitForMedia(wsId, mediaId)))) return { logo: null, failed: false }
    const { src } = await ensureMailImage(wsId, mediaId)
    return { logo: { mediaId, src, w: 160, alt }, failed: false }
  } catch (failure) {
    console.error('[mail-starter] ensureMailImage (logo)', failure)
    return { logo: null, failed: true }
  }
}

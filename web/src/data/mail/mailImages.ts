import { doc, getDoc } from 'firebase/firestore'
import type { StarterOptions } from '../../../../shared/mail/starters/buildStarter.ts'
import { isBeingPrepared, type Media, normalizeMedia } from '../../../../shared/media/media.ts'
import { reached } from '../../services/delivered.ts'
import { appOrigin } from '../../services/nativeBridge.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { watchDocument } from '../../services/watchDocument.ts'
import { mediaCollection } from '../media/media.ts'

/** As an e-mail needs it: the addresses of pictures and posts may be paths of this site. */
export const mailAddress = (address: string): string =>
  address.startsWith('/') ? `${appOrigin()}${address}` : address

const requestMailImage = serverOperation('ensureMailImage')

/** Where a copy of the picture lies that e-mails can show for as long as anybody reads them. */
export async function ensureMailImage(wsId: string, mediaId: string): Promise<{ src: string }> {
  const { src } = await requestMailImage({ wsId, mediaId })
  return { src: mailAddress(src) }
}

/**
 * Waits for a picture: what was uploaded a moment ago may still be on its way through the backend. Null where it is no
 * longer there, which only the server knows.
 */
const preparedMedia = (wsId: string, mediaId: string): Promise<Media | null> =>
  new Promise((resolve, reject) => {
    const stop = watchDocument(
      doc(mediaCollection(wsId), mediaId),
      (snapshot) => (snapshot.exists() ? normalizeMedia(snapshot.data(), mediaId) : null),
      (media, { fromCache }) => {
        if (fromCache || (media?.status && isBeingPrepared(media))) return
        stop()
        resolve(media)
      },
      (error) => {
        stop()
        reject(error)
      },
    )
  })

/** What an e-mail shows of a picture that somebody has just chosen, or uploaded. */
export function prepareMailImage(wsId: string, mediaId: string) {
  async function prepare() {
    const media = await preparedMedia(wsId, mediaId)
    const { src } = await ensureMailImage(wsId, mediaId)
    return { mediaId, src, alt: media?.altText ?? '' }
  }
  return reached(prepare())
}

/** The first of them that is no video. */
export async function firstPictureOf(wsId: string, mediaIds: string[]): Promise<string | undefined> {
  for (const id of mediaIds) {
    const snapshot = await reached(getDoc(doc(mediaCollection(wsId), id)))
    if (normalizeMedia(snapshot.data(), id).kind === 'image') return id
  }
  return undefined
}

interface PreparedLogo {
  logo: StarterOptions['logo']
  /** The e-mail has to go on without it. */
  failed: boolean
}

/** The logo of a new e-mail; none where it has been deleted. It never rejects. */
export async function prepareMailLogo(
  wsId: string,
  mediaId: string | null | undefined,
  alt = '',
): Promise<PreparedLogo> {
  if (!mediaId) return { logo: null, failed: false }
  try {
    if (!(await reached(preparedMedia(wsId, mediaId)))) return { logo: null, failed: false }
    const { src } = await ensureMailImage(wsId, mediaId)
    return { logo: { mediaId, src, w: 160, alt }, failed: false }
  } catch (failure) {
    console.error('[mail-starter] ensureMailImage (logo)', failure)
    return { logo: null, failed: true }
  }
}

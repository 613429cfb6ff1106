import { fillMediaSrc, mediaIdsWithoutSrc } from '../../../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { ensureMailImage } from '../../../../data/mail/mailImages.ts'

/** Gives pictures that were chosen from the library an address. Where none can be had, the e-mail goes on without. */
export async function resolveAnswerImages(wsId: string, mail: MailDocument): Promise<MailDocument> {
  const mediaIds = mediaIdsWithoutSrc(mail)
  if (mediaIds.length === 0) return mail
  const found = await Promise.all(
    mediaIds.map(async (mediaId) => {
      try {
        const { src } = await ensureMailImage(wsId, mediaId)
        return [[mediaId, src]]
      } catch (reason) {
        console.error('[say-bar] ensureMailImage', mediaId, reason)
        return []
      }
    }),
  )
  return fillMediaSrc(mail, Object.fromEntries(found.flat()))
}

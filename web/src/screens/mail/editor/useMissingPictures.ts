import { useEffect, useEffectEvent, useRef } from 'react'
import { fillMediaSrc, mediaIdsWithoutSrc } from '../../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { prepareMailImage } from '../../../data/mail/mailImages.ts'
import type { MailChange } from './useMailHistory.ts'

/** Adds the missing URLs of pictures from the media library, also after an undo has removed them. */
export function useMissingPictures(
  wsId: string,
  content: MailDocument,
  applyWithoutUndoStep: (change: MailChange) => void,
) {
  /** The URLs by media id. Null while a URL is being fetched, and after a failure. */
  const urls = useRef(new Map<string, string | null>())
  const missingIds = mediaIdsWithoutSrc(content).join('/')

  const applyKnownUrls = useEffectEvent(() =>
    applyWithoutUndoStep((mail) => {
      const isKnown = mediaIdsWithoutSrc(mail).some((id) => urls.current.get(id))
      return isKnown ? fillMediaSrc(mail, Object.fromEntries(urls.current)) : mail
    }),
  )

  useEffect(() => {
    if (!missingIds) return
    for (const mediaId of missingIds.split('/')) {
      if (urls.current.has(mediaId)) continue
      urls.current.set(mediaId, null)
      prepareMailImage(wsId, mediaId).then(
        ({ src }) => {
          urls.current.set(mediaId, src)
          applyKnownUrls()
        },
        (failure) => console.error('[mail-editor] ensureMailImage', mediaId, failure),
      )
    }
    applyKnownUrls()
  }, [wsId, missingIds])
}

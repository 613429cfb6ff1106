import { useEffect, useEffectEvent, useRef } from 'react'
import { fillMediaSrc, mediaIdsWithoutSrc } from '../../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { prepareMailImage } from '../../../data/mail/mailImages.ts'
import type { MailChange } from './useMailHistory.ts'

/**
 * Adds the URLs of pictures from the media library. The AI, connected agents and older undo steps give only their ids.
 * A picture whose URL can't be found stays empty, and the checks report it.
 */
export function useMissingPictures(wsId: string, content: MailDocument, fill: (change: MailChange) => void) {
  /** The URLs by media id. Null while a URL is being fetched, and after a failure. */
  const addresses = useRef(new Map<string, string | null>())
  const missing = mediaIdsWithoutSrc(content).join('/')

  const fillKnown = useEffectEvent(() =>
    fill((mail) => {
      const isKnown = mediaIdsWithoutSrc(mail).some((id) => addresses.current.get(id))
      return isKnown ? fillMediaSrc(mail, Object.fromEntries(addresses.current)) : mail
    }),
  )

  useEffect(() => {
    if (!missing) return
    for (const mediaId of missing.split('/')) {
      if (addresses.current.has(mediaId)) continue
      addresses.current.set(mediaId, null)
      prepareMailImage(wsId, mediaId).then(
        ({ src }) => {
          addresses.current.set(mediaId, src)
          fillKnown()
        },
        (failure) => console.error('[mail-editor] ensureMailImage', mediaId, failure),
      )
    }
    fillKnown()
  }, [wsId, missing])
}

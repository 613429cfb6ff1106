import { useMemo, useRef } from 'react'
import { renderMail } from '../../../../shared/mail/render/renderMail.ts'
import { MAIL_SERVICE } from '../../data/mail/mailService.ts'
import { useIsNear } from '../hooks/useIsNear.ts'
import './MailThumbnail.css'

/** What an e-mail is drawn for, in pixels. The style sheet knows it too. */
const MAIL_WIDTH = 640

interface MailThumbnailProps {
  /** An e-mail in any form, or what makes one. It has to stay the same for as long as the e-mail does. */
  content: unknown
  /** In pixels. Where there is less room, all of it is smaller. */
  width?: number
  height?: number
}

/** The beginning of an e-mail, small and without effect. It costs nothing until somebody is about to see it. */
export function MailThumbnail({ content, width = 220, height = 150 }: MailThumbnailProps) {
  const box = useRef<HTMLSpanElement>(null)
  const isNear = useIsNear(box, { leaves: true })
  const html = useMemo(() => (isNear ? drawMail(content) : ''), [isNear, content])
  return (
    <span
      ref={box}
      className="bm-mail-thumb"
      style={{ maxWidth: width, aspectRatio: `${width} / ${height}` }}
    >
      {html && (
        // biome-ignore lint/a11y/useIframeTitle: whatever it stands for says what it is.
        <iframe
          sandbox="allow-same-origin"
          srcDoc={html}
          tabIndex={-1}
          aria-hidden
          scrolling="no"
          style={{ height: (height / width) * MAIL_WIDTH }}
        />
      )}
    </span>
  )
}

function drawMail(content: unknown): string {
  try {
    const mail = typeof content === 'function' ? content() : content
    return renderMail(mail, { service: MAIL_SERVICE, mode: 'preview' }).html
  } catch (failure) {
    console.error('[mail] thumbnail', failure)
    return ''
  }
}

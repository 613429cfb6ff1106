import { useMemo, useRef } from 'react'
import { renderMail } from '../../../../shared/mail/render/renderMail.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { MAIL_SERVICE } from '../../data/mail/mailService.ts'
import { useIsNear } from '../hooks/useIsNear.ts'
import { useWidth } from '../hooks/useWidth.ts'
import './MailThumbnail.css'

/** What an e-mail is drawn for, in pixels. */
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
  return (
    <span
      ref={box}
      className="bm-mail-thumb"
      style={{ maxWidth: width, aspectRatio: `${width} / ${height}` }}
    >
      {isNear && <SmallMail content={content} />}
    </span>
  )
}

/** Enough for what a small picture shows, in characters. An e-mail may go on for megabytes. */
const MOST_MARKUP = 60_000

/** Safari has a least size for letters, which no zoom goes below. */
const hasLeastLetters = () => window.CSS?.supports('-webkit-hyphens', 'none') === true

function SmallMail({ content }: Pick<MailThumbnailProps, 'content'>) {
  const [box, width] = useWidth()
  const companyName = useWorkspace().current?.name
  const html = useMemo(() => drawMail(content, companyName), [content, companyName])
  const scale = width / MAIL_WIDTH
  // Best the e-mail itself is made smaller: a smaller frame can show fine lines between its rows.
  const smaller = hasLeastLetters()
    ? {
        srcDoc: html,
        style: { height: `${100 / scale}%`, transform: `scale(${scale})`, willChange: 'transform' },
      }
    : { srcDoc: html.replace('<style>', `<style>html{zoom:${scale};width:${MAIL_WIDTH}px}`) }
  return (
    <span ref={box}>
      {html && width > 0 && (
        <iframe
          key={smaller.srcDoc}
          {...smaller}
          sandbox="allow-same-origin"
          width={MAIL_WIDTH}
          tabIndex={-1}
          aria-hidden
          scrolling="no"
        />
      )}
    </span>
  )
}

function drawMail(content: unknown, companyName?: string): string {
  try {
    const mail = typeof content === 'function' ? content() : content
    const { html } = renderMail(mail, { service: MAIL_SERVICE, sender: { companyName } })
    // No server of its pictures hears where they are looked at. What a cut leaves open, the browser closes.
    return html
      .replace('<style>', '<meta name="referrer" content="no-referrer"><style>')
      .slice(0, MOST_MARKUP)
  } catch (failure) {
    console.error('[mail] thumbnail', failure)
    return ''
  }
}

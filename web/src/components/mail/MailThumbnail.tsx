import { useMemo, useRef } from 'react'
import { renderMail } from '../../../../shared/mail/render/renderMail.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { MAIL_URLS } from '../../data/mail/mailUrls.ts'
import { useElementWidth } from '../hooks/useElementWidth.ts'
import { useIsNear } from '../hooks/useIsNear.ts'
import './MailThumbnail.css'

/** The viewport width, in pixels, for which the e-mail is rendered before it is scaled down. */
const MAIL_WIDTH = 640

interface MailThumbnailProps {
  /**
   * A `MailDocument`, normalised or as stored, or a function that returns one. Pass the same reference on every render:
   * a new one renders the e-mail again.
   */
  content: unknown
  /** In pixels. In a narrower container, the thumbnail shrinks and keeps its proportions. */
  width?: number
  height?: number
}

export function MailThumbnail({ content, width = 220, height = 150 }: MailThumbnailProps) {
  const box = useRef<HTMLSpanElement>(null)
  const isNear = useIsNear(box, { resets: true })
  return (
    <span
      ref={box}
      className="bm-mail-thumb"
      style={{ maxWidth: width, aspectRatio: `${width} / ${height}` }}
    >
      {isNear && <ScaledMail content={content} />}
    </span>
  )
}

const MAX_HTML_LENGTH = 60_000

/** Detects Safari, where CSS `zoom` doesn't shrink text below a minimum size. */
const hasMinimumFontSize = () => window.CSS?.supports('-webkit-hyphens', 'none') === true

function ScaledMail({ content }: Pick<MailThumbnailProps, 'content'>) {
  const [box, width] = useElementWidth()
  const companyName = useWorkspace().current?.name
  const html = useMemo(() => renderThumbnailHtml(content, companyName), [content, companyName])
  const scale = width / MAIL_WIDTH
  // Prefers CSS `zoom` inside the e-mail, because a scaled iframe can show hairlines between table rows.
  const frameProps = hasMinimumFontSize()
    ? {
        srcDoc: html,
        style: { height: `${100 / scale}%`, transform: `scale(${scale})`, willChange: 'transform' },
      }
    : { srcDoc: html.replace('<style>', `<style>html{zoom:${scale};width:${MAIL_WIDTH}px}`) }
  return (
    <span ref={box}>
      {html && width > 0 && (
        <iframe
          key={frameProps.srcDoc}
          {...frameProps}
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

function renderThumbnailHtml(content: unknown, companyName?: string): string {
  try {
    const mail = typeof content === 'function' ? content() : content
    const { html } = renderMail(mail, { urls: MAIL_URLS, sender: { companyName } })
    // Cutting the HTML is safe: the browser closes open tags.
    return html
      .replace('<style>', '<meta name="referrer" content="no-referrer"><style>')
      .slice(0, MAX_HTML_LENGTH)
  } catch (failure) {
    console.error('[mail] thumbnail', failure)
    return ''
  }
}

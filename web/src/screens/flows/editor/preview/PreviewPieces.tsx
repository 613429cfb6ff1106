import type { ReactNode } from 'react'
import { withLink, withoutLinkToken } from '../../../../../../shared/flows/linkToken.ts'
import { useT } from '../../../../i18n/useT.ts'

interface PreviewBubbleProps {
  /** Sent by the business, or written to it. */
  side: 'out' | 'in'
  buttons?: string[]
  /** Belongs to the section that is being edited. */
  active?: boolean
  /** May not be sent. */
  muted?: boolean
  children: ReactNode
}

export function PreviewBubble({
  side,
  buttons = [],
  active = false,
  muted = false,
  children,
}: PreviewBubbleProps) {
  return (
    <div
      className={`bm-preview-said bm-preview-${side}`}
      data-active={active || undefined}
      data-muted={muted}
    >
      <p>{children}</p>
      {buttons.map((label, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two may read the same.
        <span key={index} className="bm-preview-button">
          {label}
        </span>
      ))}
    </div>
  )
}

/** What happens between two messages. */
export function PreviewNote({ children }: { children: ReactNode }) {
  return <p className="bm-preview-note">{children}</p>
}

export function PreviewStory({ label }: { label: string }) {
  return (
    <div className="bm-preview-story">
      <span aria-hidden="true" />
      {label}
    </div>
  )
}

interface LinkTokenTextProps {
  text: string
  hasLink: boolean
}

/** A message's text as people get it, with a short link where one is sent. */
export function LinkTokenText({ text, hasLink }: LinkTokenTextProps) {
  const { t } = useT()
  if (!hasLink) return withoutLinkToken(text)
  const [start, ...others] = withLink(text, '{link}').split('{link}')
  return (
    <>
      {start}
      {others.map((words, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have nothing but their place.
        <span key={index}>
          <u>{t('flows.preview.link')}</u>
          {words}
        </span>
      ))}
    </>
  )
}

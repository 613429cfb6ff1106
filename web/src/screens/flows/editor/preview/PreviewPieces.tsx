import type { ReactNode } from 'react'
import { insertLink, removeLinkPlaceholder } from '../../../../../../shared/flows/linkPlaceholder.ts'
import { useT } from '../../../../i18n/useT.ts'

interface PreviewBubbleProps {
  /** `out` for messages by the business, `in` for those by the customer. */
  side: 'out' | 'in'
  buttons?: string[]
  /** The message belongs to the section that is being edited. */
  active?: boolean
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
        // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title.
        <span key={index} className="bm-preview-button">
          {label}
        </span>
      ))}
    </div>
  )
}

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

export function LinkTokenText({ text, hasLink }: LinkTokenTextProps) {
  const { t } = useT()
  if (!hasLink) return removeLinkPlaceholder(text)
  const [start, ...others] = insertLink(text, '{link}').split('{link}')
  return (
    <>
      {start}
      {others.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no id.
        <span key={index}>
          <u>{t('flows.preview.link')}</u>
          {part}
        </span>
      ))}
    </>
  )
}

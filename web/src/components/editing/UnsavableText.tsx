/*
 * Shows a text as a quote, with one button to copy it and one that calls `onDiscard`; it keeps no
 * state, so it stays until the caller passes an empty `text`.
 */
import { useT } from '../../i18n/useT.ts'
import { CopyButton } from '../ui/CopyButton.tsx'
import { Message } from '../ui/Message.tsx'
import './UnsavableText.css'

interface UnsavableTextProps {
  text: string
  onDiscard: () => void
}

/** Words that were typed in an editor and can't be saved any more. */
export function UnsavableText({ text, onDiscard }: UnsavableTextProps) {
  const { t } = useT()
  // Returns only after the hook, because React needs the same hooks in each render.
  if (!text) return null
  return (
    <section className="bm-stack">
      <Message tone="warn">{t('editing.unsavable')}</Message>
      <blockquote className="bm-unsavable">{text}</blockquote>
      <div className="bm-row">
        <CopyButton
          className="bm-btn bm-btn-primary bm-btn-small"
          text={text}
          label={t('error.copyWords')}
          copiedLabel={t('review.copied')}
        />
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={onDiscard}>
          {t('editing.discard')}
        </button>
      </div>
    </section>
  )
}

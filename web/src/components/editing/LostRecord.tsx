import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { takeLostFocus } from '../hooks/takeLostFocus.ts'
import { Message } from '../ui/Message.tsx'
import './LostRecord.css'

interface LostRecordProps {
  /** Lets a link or a button elsewhere scroll here. */
  place?: RefObject<HTMLDivElement | null>
  reason: string
  writing: { isContested: boolean; replaced: string; insist: () => void; revert: () => void }
  /** More buttons, such as "Save as a new post". */
  children?: ReactNode
  discardLabel: string
  onDiscard?: () => void
}

/** Shown where unsaved changes can't be saved, as after a conflict. The person keeps or discards them. */
export function LostRecord(props: LostRecordProps) {
  const { reason, writing, children, discardLabel, onDiscard = writing.revert } = props
  const { t } = useT()
  const own = useRef<HTMLDivElement>(null)
  const choices = props.place ?? own
  // This notice may replace the button that had the focus.
  useEffect(() => takeLostFocus(choices.current, document.body), [choices])
  return (
    <div ref={choices} className="bm-stack" tabIndex={-1}>
      <Message tone="warn">{reason}</Message>
      {writing.replaced && (
        <div className="bm-replaced">
          <p className="bm-hint">{t('editing.savedNow')}</p>
          <blockquote>{writing.replaced}</blockquote>
        </div>
      )}
      <div className="bm-row">
        {writing.isContested && (
          <button type="button" className="bm-btn bm-btn-primary bm-btn-small" onClick={writing.insist}>
            {t('editing.keepMine')}
          </button>
        )}
        {children}
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={onDiscard}>
          {discardLabel}
        </button>
      </div>
    </div>
  )
}

import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { takeLostFocus } from '../hooks/takeLostFocus.ts'
import { Message } from '../ui/Message.tsx'
import './LostRecord.css'

interface LostRecordProps {
  /** For whatever leads here. */
  place?: RefObject<HTMLDivElement | null>
  /** Why the words can't be saved where they were written. */
  reason: string
  writing: { isContested: boolean; replaced: string; insist: () => void; revert: () => void }
  /** What can be done with them beside that. */
  children?: ReactNode
  discardLabel: string
  onDiscard?: () => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostRecord(props: LostRecordProps) {
  const { reason, writing, children, discardLabel, onDiscard = writing.revert } = props
  const { t } = useT()
  const own = useRef<HTMLDivElement>(null)
  const choices = props.place ?? own
  // It may take the place of what the person was about to press.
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

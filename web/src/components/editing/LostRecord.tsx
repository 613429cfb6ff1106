import { type ReactNode, useEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { takeLostFocus } from '../hooks/takeLostFocus.ts'
import { Message } from '../ui/Message.tsx'

interface LostRecordProps {
  /** Why the words can't be saved where they were written. */
  reason: string
  writing: { isContested: boolean; insist: () => void; revert: () => void }
  /** What can be done with them beside that. */
  children?: ReactNode
  discardLabel: string
  onDiscard?: () => void
}

/** Leaves it to the person what becomes of what they wrote. */
export function LostRecord(props: LostRecordProps) {
  const { reason, writing, children, discardLabel, onDiscard = writing.revert } = props
  const { t } = useT()
  const choices = useRef<HTMLDivElement>(null)
  // It may take the place of what the person was about to press.
  useEffect(() => takeLostFocus(choices.current, document.body), [])
  return (
    <div ref={choices} className="bm-stack" tabIndex={-1}>
      <Message tone="warn">{reason}</Message>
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

import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { recoverFocus } from '../hooks/recoverFocus.ts'
import { Message } from '../ui/Message.tsx'
import './CannotSaveNotice.css'

interface CannotSaveNoticeProps {
  /** Lets a link or a button elsewhere scroll here. */
  place?: RefObject<HTMLDivElement | null>
  reason: string
  writing: { hasConflict: boolean; overwrittenText: string; keepMine: () => void; discardChanges: () => void }
  /** More buttons, such as "Save as a new post". */
  children?: ReactNode
  discardLabel: string
  onDiscard?: () => void
}

/**
 * Shown if unsaved changes can't be saved, such as after a conflict. The person decides whether to keep or discard
 * them.
 */
export function CannotSaveNotice(props: CannotSaveNoticeProps) {
  const { reason, writing, children, discardLabel, onDiscard = writing.discardChanges } = props
  const { t } = useT()
  const own = useRef<HTMLDivElement>(null)
  const choices = props.place ?? own
  // This notice may replace the button that had the focus.
  useEffect(() => recoverFocus(choices.current, document.body), [choices])
  return (
    <div ref={choices} className="bm-stack" tabIndex={-1}>
      <Message tone="warn">{reason}</Message>
      {writing.overwrittenText && (
        <div className="bm-replaced">
          <p className="bm-hint">{t('editing.savedNow')}</p>
          <blockquote>{writing.overwrittenText}</blockquote>
        </div>
      )}
      <div className="bm-row">
        {writing.hasConflict && (
          <button type="button" className="bm-btn bm-btn-primary bm-btn-small" onClick={writing.keepMine}>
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

/*
 * Renders a warning with the reason why an edit can't be saved, and the ways out of it. What was
 * saved instead is quoted if there is any text of it, and the button that keeps the person's own
 * version appears only during a conflict. The component holds no state: each button calls back
 * into `writing` or the caller.
 */
import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { recoverFocus } from '../hooks/recoverFocus.ts'
import { Message } from '../ui/Message.tsx'
import './CannotSaveNotice.css'

interface CannotSaveNoticeProps {
  /** Lets a button elsewhere focus this notice. */
  containerRef?: RefObject<HTMLDivElement | null>
  reason: string
  writing: { hasConflict: boolean; overwrittenText: string; keepMine: () => void; discardChanges: () => void }
  children?: ReactNode
  discardLabel: string
  /**
   * Replaces `writing.discardChanges`, which otherwise runs. A caller that passes its own has to
   * discard the edit itself.
   */
  onDiscard?: () => void
}

export function CannotSaveNotice(props: CannotSaveNoticeProps) {
  const { reason, writing, children, discardLabel, onDiscard = writing.discardChanges } = props
  const { t } = useT()
  const ownRef = useRef<HTMLDivElement>(null)
  // The effect and the `div` need a ref even where the caller passes none.
  const container = props.containerRef ?? ownRef
  // This notice may replace the button that had the focus.
  useEffect(() => recoverFocus(container.current, document.body), [container])
  return (
    <div ref={container} className="bm-stack" tabIndex={-1}>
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

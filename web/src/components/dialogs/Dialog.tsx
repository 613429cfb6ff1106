/*
 * Renders a modal dialog with a heading, a body and an optional foot into `document.body`. The
 * focus trap, the backdrop, the close button and the cancel button share one `onClose`, and the
 * parent removes the dialog. An `action` in the foot brings its own cancel button, while a
 * `footer` stands alone.
 */
import { type ReactNode, useId } from 'react'
import { createPortal } from 'react-dom'
import { useT } from '../../i18n/useT.ts'
import { CloseButton } from '../ui/CloseButton.tsx'
import { Backdrop } from './Backdrop.tsx'
import { useFocusTrap } from './useFocusTrap.ts'

interface DialogProps {
  title: ReactNode
  /** Without `onClose`, the dialog has no close button and ignores Escape. */
  onClose?: () => void
  closeLabel?: string
  wide?: boolean
  children: ReactNode
  /** The main button. A cancel button is added beside it. */
  action?: ReactNode
  /** Shown only if there is no `action`. */
  footer?: ReactNode
}

/**
 * Limited to the body, so that a field in the heading or the foot isn't chosen for the first
 * focus.
 */
const BODY_FIELDS = '.bm-dialog-body :is(input, select, textarea)'

export function Dialog({ title, onClose, closeLabel, wide, children, action, footer }: DialogProps) {
  const { t } = useT()
  const titleId = useId()
  // Without a field in the body, the trap chooses another element, such as the close button.
  const ref = useFocusTrap<HTMLDivElement>(onClose, { startsIn: BODY_FIELDS })

  return createPortal(
    <Backdrop onPress={onClose}>
      <div
        ref={ref}
        className={wide ? 'bm-dialog bm-dialog-wide' : 'bm-dialog'}
        role="dialog"
        aria-modal="true"
        aria-labelledby={titleId}
        tabIndex={-1}
      >
        <div className="bm-dialog-head">
          <h2 id={titleId} className="bm-dialog-title">
            {title}
          </h2>
          {onClose && <CloseButton label={closeLabel} onClick={onClose} />}
        </div>
        <div className="bm-dialog-body">{children}</div>
        {(action || footer) && (
          <div className="bm-dialog-foot">
            {action && (
              <button type="button" className="bm-btn bm-btn-secondary" onClick={onClose}>
                {t('common.cancel')}
              </button>
            )}
            {action ?? footer}
          </div>
        )}
      </div>
    </Backdrop>,
    document.body,
  )
}

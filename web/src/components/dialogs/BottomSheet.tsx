/*
 * Renders a modal sheet into `document.body`, outside the layout of its parent. The close button,
 * a press on the backdrop and the focus trap all get the same `onClose`; the parent then has to
 * stop rendering the sheet.
 */
import { type ReactNode, useId } from 'react'
import { createPortal } from 'react-dom'
import { useAboveKeyboard } from '../hooks/useAboveKeyboard.ts'
import { CloseButton } from '../ui/CloseButton.tsx'
import { Backdrop } from './Backdrop.tsx'
import { useFocusTrap } from './useFocusTrap.ts'
import './BottomSheet.css'

interface BottomSheetProps {
  title: string
  /** The name for screen readers. By default, the title. */
  label?: string
  onClose: () => void
  /** Gets the keys other than Tab and Escape. */
  onKey?: (event: KeyboardEvent) => void
  children: ReactNode
}

export function BottomSheet({ title, label, onClose, onKey, children }: BottomSheetProps) {
  // The heading names the dialog only if there is no `label`, because `aria-labelledby` would win
  // over `aria-label`.
  const titleId = useId()
  const ref = useFocusTrap<HTMLDivElement>(onClose, { onKey })
  // Works on the same element as the focus trap.
  useAboveKeyboard(ref)

  return createPortal(
    <Backdrop className="bm-sheet-backdrop" onPress={onClose}>
      <div
        ref={ref}
        className="bm-sheet"
        role="dialog"
        aria-modal="true"
        aria-label={label}
        aria-labelledby={label ? undefined : titleId}
        tabIndex={-1}
      >
        <div className="bm-dialog-head">
          <h2 id={titleId}>{title}</h2>
          <CloseButton onClick={onClose} />
        </div>
        <div className="bm-sheet-body">{children}</div>
      </div>
    </Backdrop>,
    document.body,
  )
}

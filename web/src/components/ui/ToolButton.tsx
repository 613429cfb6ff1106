import type { ComponentProps, ReactElement } from 'react'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'

interface ToolButtonProps extends ComponentProps<'button'> {
  icon: ReactElement
  label: string
  /** The name of the item that the button acts on, for screen readers. */
  itemName?: string
  showsLabel?: boolean
}

/**
 * Both clicks of a double click count, such as on "Undo". If the label is visible, the second is ignored, because it
 * could add something twice.
 */
export function ToolButton({
  icon,
  label,
  itemName,
  showsLabel = false,
  disabled,
  onClick,
  ...button
}: ToolButtonProps) {
  return (
    <button
      type="button"
      className={`bm-btn bm-btn-ghost bm-btn-small ${showsLabel ? 'bm-canvas-tool' : 'bm-btn-icon'}`}
      title={label}
      aria-label={itemName ? formatNameAndValue(label, itemName) : label}
      // `disabled` would take the focus from a button that was just pressed.
      aria-disabled={disabled || undefined}
      onClick={(event) => !disabled && !(showsLabel && event.detail > 1) && onClick?.(event)}
      {...button}
    >
      {icon}
      {showsLabel && <span>{label}</span>}
    </button>
  )
}

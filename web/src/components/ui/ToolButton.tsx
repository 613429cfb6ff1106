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
 * A double click on an icon, such as "Undo", counts twice. A button with a visible label, such as "Add text", ignores
 * the second click, because it would add a second text.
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

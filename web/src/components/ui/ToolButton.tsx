import type { ComponentProps, ReactElement } from 'react'
import { named } from '../../i18n/named.ts'

interface ToolButtonProps extends ComponentProps<'button'> {
  icon: ReactElement
  label: string
  /** What it acts on, for whoever does not see where it stands. */
  of?: string
  /** The label stands beside the icon where there is room. */
  isNamed?: boolean
}

/** A button of the editor. Pressed fast, each press counts; of a named one, which adds something, a double press is one. */
export function ToolButton({
  icon,
  label,
  of,
  isNamed = false,
  disabled,
  onClick,
  ...button
}: ToolButtonProps) {
  return (
    <button
      type="button"
      className={`bm-btn bm-btn-ghost bm-btn-small ${isNamed ? 'bm-canvas-tool' : 'bm-btn-icon'}`}
      title={label}
      aria-label={of ? named(label, of) : label}
      // The browser takes the focus from what is disabled: whoever has just pressed it keeps their place.
      aria-disabled={disabled || undefined}
      onClick={(event) => !disabled && !(isNamed && event.detail > 1) && onClick?.(event)}
      {...button}
    >
      {icon}
      {isNamed && <span>{label}</span>}
    </button>
  )
}

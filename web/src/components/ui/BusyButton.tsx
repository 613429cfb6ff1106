import { type ComponentProps, type MouseEvent, type ReactElement, useState } from 'react'
import { confirmOpen } from '../../services/confirm.ts'
import { useStore } from '../../utils/createStore.ts'
import { Spinner } from './Spinner.tsx'
import './BusyButton.css'

interface BusyButtonProps extends Omit<ComponentProps<'button'>, 'onClick' | 'onError'> {
  /** The button is busy until the returned promise settles. */
  onClick?: (event: MouseEvent<HTMLButtonElement>) => unknown
  onError?: (error: unknown) => void
  icon?: ReactElement<{ size?: number }>
  /** Replaces the button's own busy state. A submit button needs this, because its form runs the action. */
  busy?: boolean
  type?: 'button' | 'submit'
}

export function BusyButton({
  onClick,
  onError,
  icon,
  busy,
  disabled = false,
  children,
  className = 'bm-btn bm-btn-secondary',
  type = 'button',
  ...others
}: BusyButtonProps) {
  const [isRunning, setIsRunning] = useState(false)
  const isConfirming = useStore(confirmOpen)
  const isBusy = busy ?? isRunning
  const isSpinning = busy ?? (isRunning && !isConfirming)
  const isLocked = disabled || isBusy
  const [hasFocus, setHasFocus] = useState(false)

  const hasLabel = children !== undefined && children !== null && children !== ''
  const coversLabel = isSpinning && !icon

  async function handleClick(event: MouseEvent<HTMLButtonElement>) {
    if (type === 'submit') {
      if (isLocked) event.preventDefault()
      else onClick?.(event)
      return
    }
    // Ignores the second half of a double click, because the button may do the opposite by then.
    if (isLocked || event.detail > 1 || !onClick) return
    setIsRunning(true)
    try {
      await onClick(event)
    } catch (error) {
      if (!onError) throw error
      onError(error)
    } finally {
      setIsRunning(false)
    }
  }

  return (
    <button
      type={type}
      className={className}
      // A focused button stays enabled, because the browser would take the focus from a disabled one.
      disabled={disabled && !hasFocus}
      aria-disabled={isLocked || undefined}
      aria-busy={isSpinning || undefined}
      onClick={handleClick}
      onFocus={() => setHasFocus(true)}
      // When the whole window loses the focus, this button is still the `activeElement`, and gets the focus back later.
      onBlur={({ currentTarget }) => setHasFocus(document.activeElement === currentTarget)}
      {...others}
    >
      {icon && isSpinning ? <Spinner size={icon.props.size} /> : icon}
      {hasLabel && (
        <span className={coversLabel ? 'bm-busy-label' : undefined}>
          {coversLabel && <Spinner />}
          {children}
        </span>
      )}
    </button>
  )
}

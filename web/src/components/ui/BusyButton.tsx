import { type ComponentProps, type MouseEvent, type ReactElement, useRef, useState } from 'react'
import { confirmOpen } from '../../services/confirm.ts'
import { useStore } from '../../utils/createStore.ts'
import { Spinner } from './Spinner.tsx'
import './BusyButton.css'

interface BusyButtonProps extends Omit<ComponentProps<'button'>, 'onClick' | 'onError'> {
  /** The action. The button waits for its promise and ignores further presses meanwhile. */
  onClick?: (event: MouseEvent<HTMLButtonElement>) => unknown
  onError?: (error: unknown) => void
  icon?: ReactElement<{ size?: number }>
  /** The caller's own flag, which then decides alone. A submit button needs one: its form does the work. */
  busy?: boolean
  type?: 'button' | 'submit'
}

/** How long something else has to stand on a button before a press can be meant for it. */
const TIME_TO_READ_MS = 500

/** A button without double submits: a second press does nothing while the first is at work, or just after it. */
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
  const lastPress = useRef({ at: Number.NEGATIVE_INFINITY, label: '' })
  const isConfirming = useStore(confirmOpen)
  const isBusy = busy ?? isRunning
  // While a question waits for the person, nothing is running yet.
  const isSpinning = busy ?? (isRunning && !isConfirming)
  const isLocked = disabled || isBusy
  const [hasFocus, setHasFocus] = useState(false)

  const hasLabel = children !== undefined && children !== null && children !== ''
  const isOverLabel = isSpinning && !icon

  async function handleClick(event: MouseEvent<HTMLButtonElement>) {
    if (type === 'submit') {
      if (isLocked) event.preventDefault()
      else onClick?.(event)
      return
    }
    // A double press is one: the button may mean the opposite by the second. Not every phone counts them.
    const { at, label } = lastPress.current
    const press = { at: event.timeStamp, label: event.currentTarget.textContent }
    const isOther = label !== press.label && press.at - at < TIME_TO_READ_MS
    if (isLocked || event.detail > 1 || isOther || !onClick) return
    lastPress.current = press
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
      // The browser takes the focus from what is disabled: whoever has just pressed it keeps their place.
      disabled={disabled && !hasFocus}
      aria-disabled={isLocked || undefined}
      aria-busy={isSpinning || undefined}
      onClick={handleClick}
      onFocus={() => setHasFocus(true)}
      // In a window that is left it comes back.
      onBlur={({ currentTarget }) => setHasFocus(document.activeElement === currentTarget)}
      {...others}
    >
      {icon && isSpinning ? <Spinner size={icon.props.size} /> : icon}
      {hasLabel && (
        <span className={isOverLabel ? 'bm-busy-label' : undefined}>
          {isOverLabel && <Spinner />}
          {children}
        </span>
      )}
    </button>
  )
}

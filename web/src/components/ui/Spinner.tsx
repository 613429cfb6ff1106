/*
 * Draws a round-the-clock decoration, 14 pixels by default, hidden from screen readers.
 */
import './Spinner.css'

interface SpinnerProps {
  size?: number
}

export function Spinner({ size = 14 }: SpinnerProps) {
  return <span className="bm-spinner" style={{ width: size, height: size }} aria-hidden="true" />
}

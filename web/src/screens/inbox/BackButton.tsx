/*
 * A button with an arrow that calls `onBack`. The icon is hidden from assistive technology, so the
 * label names the button.
 */
import { ArrowLeft } from 'lucide-react'

interface BackButtonProps {
  label: string
  onBack: () => void
}

export function BackButton({ label, onBack }: BackButtonProps) {
  return (
    <button type="button" className="bm-btn bm-btn-ghost bm-btn-small bm-inbox-back" onClick={onBack}>
      <ArrowLeft size={18} aria-hidden /> {label}
    </button>
  )
}

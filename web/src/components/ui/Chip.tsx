/*
 * Shows a text as a badge, with a remove button inside it if `onRemove` is given. That button
 * stays locked while a promise from `onRemove` is pending.
 */
import { X } from 'lucide-react'
import type { CSSProperties } from 'react'
import { BusyButton } from './BusyButton.tsx'
import './Chip.css'

interface ChipProps {
  children: string
  small?: boolean
  title?: string
  style?: CSSProperties
  onRemove?: () => unknown
  /**
   * Needed with `onRemove`, because the button shows only an icon.
   */
  removeLabel?: string
}

export function Chip({ children, small, onRemove, removeLabel, ...box }: ChipProps) {
  return (
    <span className={small ? 'bm-badge bm-tag bm-tag-small' : 'bm-badge bm-tag'} {...box}>
      <span>{children}</span>
      {onRemove && (
        <BusyButton
          className="bm-tag-remove"
          aria-label={removeLabel}
          icon={<X size={14} aria-hidden />}
          onClick={onRemove}
        />
      )}
    </span>
  )
}

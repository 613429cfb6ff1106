import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect } from 'react'
import { useFocusTrap } from './useFocusTrap.ts'
import './Popover.css'

interface PopoverProps {
  open: boolean
  onClose: () => void
  label: string
  /** The edge of the anchor that it keeps to. */
  align?: 'left' | 'right'
  /** Over its anchor instead of under it. */
  above?: boolean
  width?: number
  children: ReactNode
}

/** A small box beside the button that opens it. Both lie in one element, which has the class `bm-popover-anchor`. */
export function Popover({ open, ...box }: PopoverProps) {
  return open && <PopoverBox {...box} />
}

/** From the edge of the window. */
const MARGIN = 8

function PopoverBox({
  onClose,
  label,
  align = 'left',
  above = false,
  width = 280,
  children,
}: Omit<PopoverProps, 'open'>) {
  const ref = useFocusTrap<HTMLDivElement>(onClose)
  const closeFrom = useEffectEvent((event: MouseEvent) => {
    if (!ref.current?.parentElement?.contains(event.target as Node)) onClose()
  })

  useEffect(() => {
    document.addEventListener('mousedown', closeFrom)
    return () => document.removeEventListener('mousedown', closeFrom)
  }, [])

  // An anchor near the edge of a phone would push it out of the window.
  useLayoutEffect(() => {
    const box = ref.current
    if (!box) return
    const { left, right } = box.getBoundingClientRect()
    const end = document.documentElement.clientWidth - MARGIN
    const shift = left < MARGIN ? MARGIN - left : Math.min(0, end - right)
    box.style.translate = `${shift}px`
  }, [ref])

  return (
    <div
      ref={ref}
      className={`bm-popover bm-popover-${align} ${above ? 'bm-popover-above' : ''}`}
      style={{ width }}
      role="dialog"
      aria-modal="true"
      aria-label={label}
      tabIndex={-1}
    >
      {children}
    </div>
  )
}

/*
 * Shows a floating box beside an anchor element and keeps it there. The box is rendered into
 * `document.body`, so a hidden marker stays behind in the parent to find the anchor. Its position
 * is worked out again after each render and whenever something scrolls or changes size. Escape and
 * a press outside call `onClose`, and the parent then sets `open` to false.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { useFocusTrap } from './useFocusTrap.ts'
import './Popover.css'

interface PopoverProps {
  open: boolean
  onClose: () => void
  label: string
  align?: 'left' | 'right'
  above?: boolean
  width?: number
  children: ReactNode
}

/** Opens beside its parent element, which must also contain the button that opens the popover. */
export function Popover({ open, ...box }: PopoverProps) {
  // The box is mounted only while open, so its focus trap and its listeners end with it.
  return open && <PopoverBox {...box} />
}

function PopoverBox({
  onClose,
  label,
  align = 'left',
  above = false,
  width = 280,
  children,
}: Omit<PopoverProps, 'open'>) {
  const ref = useFocusTrap<HTMLDivElement>(onClose)
  /** A hidden element. Its parent is the anchor, beside which the popover opens. */
  const marker = useRef<HTMLSpanElement>(null)

  // The anchor counts as inside. Otherwise, a press on its button would close the popover, and the
  // click that follows could open it again.
  const closeIfOutside = useEffectEvent(({ target }: Event) => {
    const isInside = [ref.current, marker.current?.parentElement].some((part) =>
      part?.contains(target as Node),
    )
    if (!isInside) onClose()
  })

  const reposition = useEffectEvent(() => {
    const [box, anchor] = [ref.current, marker.current?.parentElement]
    if (box && anchor) positionBeside(box, anchor, { align, above })
  })

  // Runs after every render, because the content may have changed its size.
  useLayoutEffect(() => reposition())

  useEffect(() => {
    const stop = new AbortController()
    // Scroll events of inner elements don't bubble, so only a capturing listener on `window`
    // notices them.
    const options = { capture: true, passive: true, signal: stop.signal }
    document.addEventListener('pointerdown', closeIfOutside, options)
    for (const view of [window, window.visualViewport]) {
      view?.addEventListener('resize', reposition, options)
      view?.addEventListener('scroll', reposition, options)
    }
    return () => stop.abort()
  }, [])

  return (
    <>
      <span ref={marker} hidden />
      {createPortal(
        <div
          ref={ref}
          className="bm-popover"
          style={{ width }}
          role="dialog"
          aria-modal="true"
          aria-label={label}
          tabIndex={-1}
        >
          {children}
        </div>,
        document.body,
      )}
    </>
  )
}

const GAP = 4
const MARGIN = 8

/** Covers the anchor if there isn't enough room on the chosen side. */
function positionBeside(
  box: HTMLElement,
  anchor: Element,
  { align, above }: Required<Pick<PopoverProps, 'align' | 'above'>>,
): void {
  const { offsetLeft, offsetTop, width, height } = window.visualViewport ?? {
    offsetLeft: 0,
    offsetTop: 0,
    width: window.innerWidth,
    height: window.innerHeight,
  }
  const edges = anchor.getBoundingClientRect()
  // Set before the height of the box is read below, because it may make the box shorter.
  box.style.maxHeight = `${height - 2 * MARGIN}px`
  const left = align === 'left' ? edges.left : edges.right - box.offsetWidth
  const top = above ? edges.top - GAP - box.offsetHeight : edges.bottom + GAP
  box.style.left = `${clampToView(left, offsetLeft, width - box.offsetWidth)}px`
  box.style.top = `${clampToView(top, offsetTop, height - box.offsetHeight)}px`
}

/**
 * `size` is the view minus the box. With a view of 400 and a box of 280, a position of 300 becomes
 * 120 - 8 = 112, and the box ends 8 before the edge. If the box is too large, the margin at the
 * start wins.
 */
const clampToView = (position: number, start: number, size: number) =>
  Math.max(start + MARGIN, Math.min(position, start + size - MARGIN))

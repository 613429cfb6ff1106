import { type RefObject, useEffect, useRef } from 'react'

/** Scrolls a row, such as tabs, to its `aria-current` element. */
export function useScrollToCurrent<Row extends HTMLElement>(current: unknown): RefObject<Row | null> {
  const row = useRef<Row>(null)

  // `scrollIntoView` would scroll the page as well.
  // biome-ignore lint/correctness/useExhaustiveDependencies(current): a new current element must be scrolled to.
  useEffect(() => {
    const shown = row.current?.querySelector<HTMLElement>('[aria-current]')
    if (!row.current || !shown) return
    const { offsetLeft, clientWidth } = row.current
    row.current.scrollLeft = shown.offsetLeft - offsetLeft - (clientWidth - shown.offsetWidth) / 2
  }, [current])

  return row
}

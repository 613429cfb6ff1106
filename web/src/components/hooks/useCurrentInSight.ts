import { type RefObject, useEffect, useRef } from 'react'

/** Keeps the current one of a row in sight, which is often wider than a phone. */
export function useCurrentInSight<Row extends HTMLElement>(current: unknown): RefObject<Row | null> {
  const row = useRef<Row>(null)

  // `scrollIntoView` would move the page as well.
  // biome-ignore lint/correctness/useExhaustiveDependencies(current): it says which one to look for.
  useEffect(() => {
    const shown = row.current?.querySelector<HTMLElement>('[aria-current]')
    if (!row.current || !shown) return
    const { offsetLeft, clientWidth } = row.current
    row.current.scrollLeft = shown.offsetLeft - offsetLeft - (clientWidth - shown.offsetWidth) / 2
  }, [current])

  return row
}

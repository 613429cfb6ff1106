import { type RefObject, useEffect, useState } from 'react'

interface NearOptions {
  /** How far outside the view it still counts, in pixels. */
  margin?: number
  /** Forgets it again when it is far away. */
  leaves?: boolean
}

/** For lazy loading: whether an element is in view, or about to be. What it shows is only made then. */
export function useIsNear(
  ref: RefObject<HTMLElement | null>,
  { margin = 200, leaves = false }: NearOptions = {},
): boolean {
  const [isNear, setNear] = useState(!('IntersectionObserver' in window))
  const isDone = isNear && !leaves

  useEffect(() => {
    if (isDone || !ref.current || !('IntersectionObserver' in window)) return
    // The second one counts in what scrolls inside the page, where the browser knows it.
    const margins = { rootMargin: `${margin}px`, scrollMargin: `${margin}px` }
    const observer = new IntersectionObserver((entries) => {
      setNear(entries.at(-1)?.isIntersecting === true)
    }, margins)
    observer.observe(ref.current)
    return () => observer.disconnect()
  }, [isDone, ref, margin])

  return isNear
}

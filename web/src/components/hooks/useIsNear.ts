import { type RefObject, useEffect, useState } from 'react'

/**
 * How far outside the view an element still counts as near. `rootMargin` does not apply inside a scrolling element.
 * `scrollMargin` does, in browsers that support it.
 */
const MARGINS = { rootMargin: '200px', scrollMargin: '200px' }

interface NearOptions {
  /** Whether the result becomes false again when the element is far away. */
  resets?: boolean
}

export function useIsNear(ref: RefObject<HTMLElement | null>, { resets = false }: NearOptions = {}): boolean {
  const [isNear, setNear] = useState(!('IntersectionObserver' in window))
  const isDone = isNear && !resets

  useEffect(() => {
    if (isDone || !ref.current || !('IntersectionObserver' in window)) return
    const observer = new IntersectionObserver((entries) => {
      setNear(entries.at(-1)?.isIntersecting === true)
    }, MARGINS)
    observer.observe(ref.current)
    return () => observer.disconnect()
  }, [isDone, ref])

  return isNear
}

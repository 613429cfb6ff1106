import { type RefObject, useEffect, useState } from 'react'

interface NearOptions {
  /** Pixels outside the view within which the element still counts as near. */
  margin?: number
  /** Whether the result becomes false again when the element is far away. */
  resets?: boolean
}

export function useIsNear(
  ref: RefObject<HTMLElement | null>,
  { margin = 200, resets = false }: NearOptions = {},
): boolean {
  const [isNear, setNear] = useState(!('IntersectionObserver' in window))
  const isDone = isNear && !resets

  useEffect(() => {
    if (isDone || !ref.current || !('IntersectionObserver' in window)) return
    // `rootMargin` does not apply inside a scrolling element. `scrollMargin` does, in browsers that support it.
    const margins = { rootMargin: `${margin}px`, scrollMargin: `${margin}px` }
    const observer = new IntersectionObserver((entries) => {
      setNear(entries.at(-1)?.isIntersecting === true)
    }, margins)
    observer.observe(ref.current)
    return () => observer.disconnect()
  }, [isDone, ref, margin])

  return isNear
}

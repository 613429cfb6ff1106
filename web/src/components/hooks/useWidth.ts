import { type RefCallback, useCallback, useState } from 'react'

const canMeasure = () => typeof ResizeObserver !== 'undefined'

/** Goes on an element, and gives its width in whole pixels; 0 until it is measured. */
export function useWidth(): [RefCallback<HTMLElement>, number] {
  const [width, setWidth] = useState(() => (canMeasure() ? 0 : 600))
  const ref = useCallback((box: HTMLElement | null) => {
    if (!box || !canMeasure()) return
    // At once as well: the observer answers only after the empty box has been seen.
    setWidth(box.clientWidth)
    const observer = new ResizeObserver(([entry]) => {
      if (entry) setWidth(Math.round(entry.contentRect.width))
    })
    observer.observe(box)
    return () => observer.disconnect()
  }, [])
  return [ref, width]
}

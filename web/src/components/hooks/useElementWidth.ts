import { type RefCallback, useCallback, useState } from 'react'

/** False in jsdom, where the hook returns a fixed width. */
const canMeasure = () => typeof ResizeObserver !== 'undefined'

/** The width is in whole pixels, and 0 until the element has been measured. */
export function useElementWidth(): [RefCallback<HTMLElement>, number] {
  const [width, setWidth] = useState(() => (canMeasure() ? 0 : 600))
  const ref = useCallback((box: HTMLElement | null) => {
    if (!box || !canMeasure()) return
    // Without this, the first paint would show an empty box.
    setWidth(box.clientWidth)
    const observer = new ResizeObserver(([entry]) => {
      if (entry) setWidth(Math.round(entry.contentRect.width))
    })
    observer.observe(box)
    return () => observer.disconnect()
  }, [])
  return [ref, width]
}

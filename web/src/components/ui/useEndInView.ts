import { useEffect, useLayoutEffect, useRef } from 'react'

/** A person this close to the end reads what comes next. */
const NEAR = 40

/**
 * Keeps the end of a growing list in view, unless somebody has scrolled up to read. `sent` names what they have
 * added themselves, which they want to see in any case. Goes on the box that scrolls around its one child.
 */
export function useEndInView(sent: string | undefined) {
  const ref = useRef<HTMLDivElement>(null)
  const isAtEnd = useRef(true)

  useEffect(() => {
    const box = ref.current
    if (!box?.firstElementChild) return
    const follow = () => {
      if (isAtEnd.current) box.scrollTop = box.scrollHeight
    }
    const look = () => {
      isAtEnd.current = box.scrollHeight - box.scrollTop - box.clientHeight < NEAR
    }
    const observer = new ResizeObserver(follow)
    observer.observe(box)
    observer.observe(box.firstElementChild)
    box.addEventListener('scroll', look, { passive: true })
    return () => {
      observer.disconnect()
      box.removeEventListener('scroll', look)
    }
  }, [])

  useLayoutEffect(() => {
    const box = ref.current
    if (!sent || !box) return
    isAtEnd.current = true
    box.scrollTop = box.scrollHeight
  }, [sent])

  return ref
}

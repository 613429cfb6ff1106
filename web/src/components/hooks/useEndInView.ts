import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'

/** A person this close to the end reads what comes next. */
const NEAR = 40

/**
 * Keeps the end of a growing list in view, unless somebody has scrolled up to read. An entry that is higher than the
 * box is read from its beginning. `sent` names what they have added themselves, which they want to see in any case.
 * Goes on the box that scrolls around its one child, the list.
 */
export function useEndInView(sent: string | undefined) {
  const ref = useRef<HTMLDivElement>(null)
  const isAtEnd = useRef(true)
  /** The newest entry that was there when the list last grew. */
  const newest = useRef<Element | null>(null)

  const follow = useEffectEvent((box: HTMLElement) => {
    const entry = box.firstElementChild?.lastElementChild
    // Whoever has read further in the same entry stays there.
    const least = entry === newest.current ? box.scrollTop : 0
    newest.current = entry ?? null
    if (isAtEnd.current) box.scrollTop = Math.max(least, placeOf(entry, box))
  })

  useEffect(() => {
    const box = ref.current
    if (!box?.firstElementChild) return
    // An entry that has come since the scrolling was not there to be read. Where one further up has changed its
    // height, the browser scrolls as well, and what is read stays where it is.
    const look = () => {
      const seen = newest.current?.getBoundingClientRect()
      const view = box.getBoundingClientRect()
      isAtEnd.current = !seen || seen.bottom < view.bottom + NEAR || seen.top < view.top + NEAR
    }
    const observer = new ResizeObserver(() => follow(box))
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
    follow(box)
  }, [sent])

  return ref
}

function placeOf(entry: Element | null | undefined, box: HTMLElement): number {
  const end = box.scrollHeight - box.clientHeight
  if (!entry) return end
  return Math.min(end, box.scrollTop + entry.getBoundingClientRect().top - box.getBoundingClientRect().top)
}

import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'

const NEAR_END_PX = 40

/**
 * Scrolls a growing list, such as a chat, to its newest entry. An entry that is taller than the box is shown from its
 * beginning. A reader who has scrolled up stays there until `sent` changes. `sent` is, for example, the id of the
 * reader's own last message.
 *
 * The returned ref belongs on the scrolling box, whose only child is the list.
 */
export function useStickToEnd(sent: string | undefined) {
  const ref = useRef<HTMLDivElement>(null)
  const isAtEnd = useRef(true)
  /** The last entry when `follow` last ran. */
  const newest = useRef<Element | null>(null)

  const follow = useEffectEvent((box: HTMLElement) => {
    const entry = box.firstElementChild?.lastElementChild
    // A reader who has scrolled further down in the same entry stays there.
    const minScrollTop = entry === newest.current ? box.scrollTop : 0
    newest.current = entry ?? null
    if (isAtEnd.current) box.scrollTop = Math.max(minScrollTop, findScrollTop(entry, box))
  })

  useEffect(() => {
    const box = ref.current
    if (!box?.firstElementChild) return
    // Measures `newest`, not the last child: an entry may have been added before `follow` has run.
    const checkIsAtEnd = () => {
      const seen = newest.current?.getBoundingClientRect()
      const view = box.getBoundingClientRect()
      isAtEnd.current = !seen || seen.bottom < view.bottom + NEAR_END_PX || seen.top < view.top + NEAR_END_PX
    }
    const observer = new ResizeObserver(() => follow(box))
    observer.observe(box)
    observer.observe(box.firstElementChild)
    box.addEventListener('scroll', checkIsAtEnd, { passive: true })
    return () => {
      observer.disconnect()
      box.removeEventListener('scroll', checkIsAtEnd)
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

function findScrollTop(entry: Element | null | undefined, box: HTMLElement): number {
  const end = box.scrollHeight - box.clientHeight
  if (!entry) return end
  return Math.min(end, box.scrollTop + entry.getBoundingClientRect().top - box.getBoundingClientRect().top)
}

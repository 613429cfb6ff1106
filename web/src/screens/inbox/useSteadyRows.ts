import { type RefObject, useLayoutEffect, useRef } from 'react'

/**
 * Keeps what somebody looks at in its place while rows come, go and change their order around it. `order` changes
 * with them. The list's style sheet switches off the browser's own way, which follows whatever row moved away.
 */
export function useSteadyRows(list: RefObject<HTMLElement | null>, order: string): void {
  const before = useRef({ width: 0, tops: new Map<string, number>() })

  // biome-ignore lint/correctness/useExhaustiveDependencies(order): a new order is what moves the rows.
  useLayoutEffect(() => {
    if (!list.current) return
    const scroller = scrollerOf(list.current)
    const rows = Array.from(list.current.querySelectorAll<HTMLElement>('[data-row]'))
    const tops = new Map(rows.map((row) => [row.dataset.row as string, row.offsetTop]))
    const { width, tops: old } = before.current
    before.current = { width: list.current.clientWidth, tops }
    // At its top the list shows what is new.
    if (scroller.scrollTop < 1 || width !== list.current.clientWidth) return

    const start = Math.max(0, -list.current.getBoundingClientRect().top + topOf(scroller))
    const end = start + scroller.clientHeight
    const moves = [...old].flatMap(([id, top]) => {
      const now = tops.get(id)
      return now === undefined || top < start || top > end ? [] : now - top
    })
    // One row may have gone to the top; most of them tell how far the page has moved.
    scroller.scrollTop += moves.sort((a, b) => a - b)[Math.floor(moves.length / 2)] ?? 0
  }, [list, order])
}

const page = () => document.scrollingElement as HTMLElement

const topOf = (scroller: HTMLElement) => (scroller === page() ? 0 : scroller.getBoundingClientRect().top)

function scrollerOf(element: HTMLElement): HTMLElement {
  const box = element.parentElement
  if (!box) return page()
  return getComputedStyle(box).overflowY === 'auto' ? box : scrollerOf(box)
}

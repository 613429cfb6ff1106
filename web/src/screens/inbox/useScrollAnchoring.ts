import { type RefObject, useLayoutEffect, useRef } from 'react'

/**
 * Scroll anchoring: keeps the visible rows in place when others are added, removed or reordered. `order` has to change
 * with the rows. CSS has to disable the browser's own anchoring with `overflow-anchor: none`.
 */
export function useScrollAnchoring(list: RefObject<HTMLElement | null>, order: string): void {
  const lastLayout = useRef({ width: 0, tops: new Map<string, number>() })

  // biome-ignore lint/correctness/useExhaustiveDependencies(order): a new order moves the rows.
  useLayoutEffect(() => {
    if (!list.current) return
    const scroller = findScroller(list.current)
    const rows = Array.from(list.current.querySelectorAll<HTMLElement>('[data-row]'))
    const tops = new Map(rows.map((row) => [row.dataset.row as string, row.offsetTop]))
    const { width, tops: oldTops } = lastLayout.current
    lastLayout.current = { width: list.current.clientWidth, tops }
    const listTop = list.current.getBoundingClientRect().top

    // At the top of the list, don't scroll, so that new rows become visible. After a change of width, the old positions
    // can't be compared, because the rows may have other heights.
    if (scroller.scrollTop >= 1 && width === list.current.clientWidth) {
      const start = Math.max(0, topOf(scroller) - listTop)
      const end = start + scroller.clientHeight
      const moves = [...oldTops].flatMap(([id, top]) => {
        const newTop = tops.get(id)
        return newTop === undefined || top < start || top > end ? [] : newTop - top
      })
      // The median ignores single rows that have moved to the top.
      scroller.scrollTop += moves.sort((a, b) => a - b)[Math.floor(moves.length / 2)] ?? 0
    }
  }, [list, order])
}

const page = () => document.scrollingElement as HTMLElement

const topOf = (scroller: HTMLElement) => (scroller === page() ? 0 : scroller.getBoundingClientRect().top)

function findScroller(element: HTMLElement): HTMLElement {
  const box = element.parentElement
  if (!box) return page()
  return getComputedStyle(box).overflowY === 'auto' ? box : findScroller(box)
}

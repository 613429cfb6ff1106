import { type MouseEvent, type RefObject, useLayoutEffect, useRef } from 'react'

/** People press what they saw this long ago. */
const TIME_TO_SEE_MS = 400

/**
 * Scroll anchoring: keeps what somebody looks at in its place while rows come, go and change their order around it.
 * `order` changes with them. The list's style sheet switches off the browser's own way, which follows whatever row
 * moved away.
 *
 * Gives the function that says which row a press is meant for: just after a move, the one that lay there before.
 */
export function useSteadyRows(list: RefObject<HTMLElement | null>, order: string) {
  const before = useRef({ width: 0, tops: new Map<string, number>() })
  const lastMove = useRef({ at: 0, rowAt: (_: number): string | undefined => undefined })

  // biome-ignore lint/correctness/useExhaustiveDependencies(order): a new order is what moves the rows.
  useLayoutEffect(() => {
    if (!list.current) return
    const scroller = scrollerOf(list.current)
    const rows = Array.from(list.current.querySelectorAll<HTMLElement>('[data-row]'))
    const tops = new Map(rows.map((row) => [row.dataset.row as string, row.offsetTop]))
    const { width, tops: old } = before.current
    before.current = { width: list.current.clientWidth, tops }
    const listTop = list.current.getBoundingClientRect().top
    const offset = listTop - list.current.offsetTop

    // At its top the list shows what is new.
    if (scroller.scrollTop >= 1 && width === list.current.clientWidth) {
      const start = Math.max(0, topOf(scroller) - listTop)
      const end = start + scroller.clientHeight
      const moves = [...old].flatMap(([id, top]) => {
        const now = tops.get(id)
        return now === undefined || top < start || top > end ? [] : now - top
      })
      // One row may have gone to the top; most of them tell how far the page has moved.
      scroller.scrollTop += moves.sort((a, b) => a - b)[Math.floor(moves.length / 2)] ?? 0
    }

    const scrolledTo = scroller.scrollTop
    lastMove.current = {
      at: performance.now(),
      rowAt: (y) => {
        // Whoever has scrolled since looks where things are.
        const isStill = scroller.scrollTop === scrolledTo
        return isStill ? [...old].findLast(([, top]) => top + offset <= y)?.[0] : undefined
      },
    }
  }, [list, order])

  return function rowMeantBy({ clientY, detail }: MouseEvent): string | undefined {
    const { at, rowAt } = lastMove.current
    // Keys press what has the focus, wherever it is.
    const isByKey = detail === 0
    return isByKey || performance.now() - at > TIME_TO_SEE_MS ? undefined : rowAt(clientY)
  }
}

const page = () => document.scrollingElement as HTMLElement

const topOf = (scroller: HTMLElement) => (scroller === page() ? 0 : scroller.getBoundingClientRect().top)

function scrollerOf(element: HTMLElement): HTMLElement {
  const box = element.parentElement
  if (!box) return page()
  return getComputedStyle(box).overflowY === 'auto' ? box : scrollerOf(box)
}

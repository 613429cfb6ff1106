import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react'

const topOf = (element: HTMLElement | null) => element?.getBoundingClientRect().top ?? 0

/**
 * Keeps an element in the same position on the screen while content above it opens, closes or moves. Call the returned
 * function before the change. The position is restored as soon as `state` is different.
 */
export function useScrollAnchor(target: RefObject<HTMLElement | null>, state: string): () => void {
  const topBefore = useRef<number>(undefined)

  const restorePosition = useEffectEvent(() => {
    const before = topBefore.current
    topBefore.current = undefined
    if (before === undefined) return
    // Which ancestor scrolls depends on the screen's width.
    for (let ancestor = target.current?.parentElement; ancestor; ancestor = ancestor.parentElement) {
      const moved = topOf(target.current) - before
      if (moved === 0) return
      ancestor.scrollTop += moved
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(state): a new state means that the layout has changed.
  useLayoutEffect(() => restorePosition(), [state])

  return () => {
    topBefore.current = topOf(target.current)
  }
}

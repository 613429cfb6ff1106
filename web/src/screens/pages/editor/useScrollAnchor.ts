import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react'

const topOf = (element: HTMLElement | null) => element?.getBoundingClientRect().top ?? 0

/**
 * Keeps an element in the same position on the screen while content above it opens, closes or moves. Call the returned
 * function before the change. `state` must be different after it.
 */
export function useScrollAnchor(place: RefObject<HTMLElement | null>, state: string): () => void {
  const heldAt = useRef<number>(undefined)

  const putBack = useEffectEvent(() => {
    const before = heldAt.current
    heldAt.current = undefined
    if (before === undefined) return
    // Which ancestor scrolls depends on the screen's width.
    for (let around = place.current?.parentElement; around; around = around.parentElement) {
      const moved = topOf(place.current) - before
      if (moved === 0) return
      around.scrollTop += moved
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(state): a new state means that the layout has changed.
  useLayoutEffect(() => putBack(), [state])

  return () => {
    heldAt.current = topOf(place.current)
  }
}

import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react'

const topOf = (element: HTMLElement | null) => element?.getBoundingClientRect().top ?? 0

/**
 * Scroll anchoring: keeps what was just pressed under the finger while something above it opens, closes or changes
 * places. `hold` comes before the change; `state` says what can change.
 */
export function useSteadyPlace(place: RefObject<HTMLElement | null>, state: string): () => void {
  const heldAt = useRef<number>(undefined)

  const putBack = useEffectEvent(() => {
    const before = heldAt.current
    heldAt.current = undefined
    if (before === undefined) return
    // Which of them scrolls depends on the screen's width.
    for (let around = place.current?.parentElement; around; around = around.parentElement) {
      const moved = topOf(place.current) - before
      if (moved === 0) return
      around.scrollTop += moved
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(state): it says when to look.
  useLayoutEffect(() => putBack(), [state])

  return () => {
    heldAt.current = topOf(place.current)
  }
}

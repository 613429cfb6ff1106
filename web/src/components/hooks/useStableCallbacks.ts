import { useLayoutEffect, useRef, useState } from 'react'

/** Callbacks that never change and do the newest each time, so that what is memoized is not drawn anew. */
export function useStableCallbacks<Callbacks extends object>(callbacks: Callbacks): Callbacks {
  const latest = useRef(callbacks)
  useLayoutEffect(() => {
    latest.current = callbacks
  })
  const [stable] = useState(() =>
    Object.fromEntries(
      Object.keys(callbacks).map((name) => [
        name,
        (...values: unknown[]) =>
          (latest.current as Record<string, (...values: unknown[]) => unknown>)[name]?.(...values),
      ]),
    ),
  )
  return stable as Callbacks
}

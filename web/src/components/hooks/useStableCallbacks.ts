import { useLayoutEffect, useRef, useState } from 'react'

/** Callbacks for what is memoized, and need not be drawn anew: they never change, and do the newest each time. */
export function useStableCallbacks<Callbacks extends object>(callbacks: Callbacks): Callbacks {
  const latest = useRef(callbacks)
  useLayoutEffect(() => {
    latest.current = callbacks
  })
  const [steady] = useState(() =>
    Object.fromEntries(
      Object.keys(callbacks).map((name) => [
        name,
        (...values: unknown[]) =>
          (latest.current as Record<string, (...values: unknown[]) => unknown>)[name]?.(...values),
      ]),
    ),
  )
  return steady as Callbacks
}

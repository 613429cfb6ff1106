import { useLayoutEffect, useRef, useState } from 'react'

/**
 * Returns callbacks that keep their identity and call the newest versions, so that memoized children don't render
 * again.
 */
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

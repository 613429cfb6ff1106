import { useLayoutEffect, useRef, useState } from 'react'

/** For what need not be drawn anew: the functions that it is given never change, and do the newest each time. */
export function useSteadyEvents<Events extends object>(events: Events): Events {
  const latest = useRef(events)
  useLayoutEffect(() => {
    latest.current = events
  })
  const [steady] = useState(() =>
    Object.fromEntries(
      Object.keys(events).map((name) => [
        name,
        (...values: unknown[]) =>
          (latest.current as Record<string, (...values: unknown[]) => unknown>)[name]?.(...values),
      ]),
    ),
  )
  return steady as Events
}

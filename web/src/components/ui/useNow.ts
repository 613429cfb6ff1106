/*
 * Keeps a millisecond timestamp in state, refreshed by an interval that ends when the component
 * unmounts.
 */
import { useEffect, useState } from 'react'

const MINUTE_MS = 60_000

/** The time, anew every minute. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now)

  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), MINUTE_MS)
    return () => clearInterval(timer)
  }, [])

  return now
}

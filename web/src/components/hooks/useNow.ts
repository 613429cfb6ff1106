import { useEffect, useState } from 'react'

const MINUTE_MS = 60_000

/** The time, anew every minute. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now)

  useEffect(() => {
    const update = () => setNow(Date.now())
    const timer = setInterval(update, MINUTE_MS)
    // A page that nobody sees may have slept through the night.
    document.addEventListener('visibilitychange', update)
    return () => {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', update)
    }
  }, [])

  return now
}

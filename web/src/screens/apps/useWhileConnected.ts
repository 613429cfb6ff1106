import { useEffect, useState } from 'react'

/** What is shown of a connection, gone when that ends, wherever somebody ends it. */
export function useWhileConnected<Shown>(connected = false) {
  const [shown, setShown] = useState<Shown>()

  useEffect(() => {
    if (!connected) setShown(undefined)
  }, [connected])

  return [shown, setShown] as const
}

import { useEffect, useState } from 'react'

/** A state that is cleared when the connection to a service ends, even if it is ended in another tab. */
export function useStateWhileConnected<Shown>(connected = false) {
  const [shown, setShown] = useState<Shown>()

  useEffect(() => {
    if (!connected) setShown(undefined)
  }, [connected])

  return [shown, setShown] as const
}

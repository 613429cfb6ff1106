import { useEffect, useState } from 'react'

/** A state that is cleared when the connection to a service ends, even if it is ended in another tab. */
export function useStateWhileConnected<Shown>(connected = false) {
  const [state, setState] = useState<Shown>()

  useEffect(() => {
    if (!connected) setState(undefined)
  }, [connected])

  return [state, setState] as const
}

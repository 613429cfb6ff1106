/*
 * Holds a state that an effect clears when `connected` turns false.
 */
import { useEffect, useState } from 'react'

export function useStateWhileConnected<Shown>(connected = false) {
  const [state, setState] = useState<Shown>()

  useEffect(() => {
    if (!connected) setState(undefined)
  }, [connected])

  return [state, setState] as const
}

/*
 * Keeps a flag on until the given time has passed since the latest raise: the stored timestamp
 * restarts the timer, and 0 means off.
 */
import { useEffect, useState } from 'react'

export function useTemporaryFlag(milliseconds: number): [isOn: boolean, raise: () => void] {
  const [raisedAt, setRaisedAt] = useState(0)

  useEffect(() => {
    if (!raisedAt) return
    const timer = setTimeout(() => setRaisedAt(0), milliseconds)
    return () => clearTimeout(timer)
  }, [raisedAt, milliseconds])

  return [raisedAt !== 0, () => setRaisedAt(Date.now())]
}

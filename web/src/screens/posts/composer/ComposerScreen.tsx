import { useState } from 'react'
import { useLocation } from 'react-router'
import { Composer } from './Composer.tsx'

/**
 * Every arrival begins a composer of its own. The one exception is the composer's own move, when its new post gets
 * its lasting address: that goes on where it was.
 */
export function ComposerScreen() {
  const { key, state } = useLocation()
  const [shown, setShown] = useState({ key, arrival: key })
  if (shown.key !== key) {
    const isOwnMove = state?.arrival === shown.arrival
    setShown({ key, arrival: isOwnMove ? shown.arrival : key })
  }
  return <Composer key={shown.arrival} arrival={shown.arrival} />
}

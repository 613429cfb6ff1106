import { useState } from 'react'
import { useLocation, useParams } from 'react-router'
import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { isWaiting } from '../../../services/listState.ts'
import { Composer } from './Composer.tsx'

/**
 * Each history entry gets its own composer. When a new post gets its permanent URL, however, the same composer
 * continues, so that nothing is lost while the member types.
 */
export function ComposerScreen() {
  const { key, state } = useLocation()
  const { wsId } = useParams()
  const channels = useChannels(wsId)
  // `arrival` is the key of the history entry in which the composer was opened.
  const [shown, setShown] = useState({ key, arrival: key })
  if (shown.key !== key) {
    const isSameComposer = state?.arrival === shown.arrival
    setShown({ key, arrival: isSameComposer ? shown.arrival : key })
  }
  // The channels are above the text, and would push it down if they appeared while the member types.
  if (isWaiting(channels)) return <FullScreenSpinner />
  return <Composer key={shown.arrival} arrival={shown.arrival} />
}

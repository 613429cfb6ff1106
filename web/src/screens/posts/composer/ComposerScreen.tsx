import { useState } from 'react'
import { Navigate, useLocation, useParams } from 'react-router'

import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { isPending } from '../../../services/knowledge.ts'
import { Composer } from './Composer.tsx'
import { newPostOf } from './newPosts.ts'

/**
 * Every arrival begins a composer of its own. The one exception is the composer's own move, when its new post gets
 * its lasting address: that goes on where it was.
 */
export function ComposerScreen() {
  const { key, state, pathname, search } = useLocation()
  const { wsId, postId } = useParams()
  const channels = useChannels(wsId)
  const begin = (arrival: string) => ({ key, arrival, begun: postId ? null : newPostOf(arrival) })
  const [shown, setShown] = useState(() => begin(key))
  if (shown.key !== key) {
    const isOwnMove = state?.arrival === shown.arrival
    setShown(isOwnMove ? { ...shown, key } : begin(key))
  }

  // The first page of a tab has no name in the history that another could not have too.
  if (key === 'default' && !postId) return <Navigate replace to={pathname + search} state={state} />

  // Somebody comes back to a new post that was saved when they left.
  if (shown.begun) return <Navigate replace to={`/w/${wsId}/compose/${shown.begun}`} />
  // They stand above the text, and would push it away from whoever is about to write.
  if (isPending(channels)) return <FullScreenSpinner />
  return <Composer key={shown.arrival} arrival={shown.arrival} />
}

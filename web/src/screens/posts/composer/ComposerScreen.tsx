import { useState } from 'react'
import { Navigate, useLocation, useParams } from 'react-router'

import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { isPending } from '../../../services/listState.ts'
import { Composer } from './Composer.tsx'
import { getNewPost } from './newPosts.ts'

/**
 * Each history entry gets its own composer. When a new post gets its permanent URL, however, the same composer
 * continues, so that nothing is lost while the member types.
 */
export function ComposerScreen() {
  const { key, state, pathname, search } = useLocation()
  const { wsId, postId } = useParams()
  const channels = useChannels(wsId)
  // `arrival` is the key of the history entry in which the composer was opened.
  const openComposer = (arrival: string) => ({
    key,
    arrival,
    earlierPostId: postId ? null : getNewPost(arrival),
  })
  const [shown, setShown] = useState(() => openComposer(key))
  if (shown.key !== key) {
    const isSameComposer = state?.arrival === shown.arrival
    setShown(isSameComposer ? { ...shown, key } : openComposer(key))
  }

  // After a page load, the history entry may have the key "default", which isn't unique. A new post is remembered by
  // this key, so a redirect gives the entry a unique one.
  if (key === 'default' && !postId) return <Navigate replace to={pathname + search} state={state} />

  // The member has already begun a post in this history entry, for example before a reload. `state` may have the idea
  // that the post is made from, which may still have to be marked as used.
  if (shown.earlierPostId)
    return <Navigate replace to={`/w/${wsId}/compose/${shown.earlierPostId}`} state={state} />
  // The channels are above the text, and would push it down if they appeared while the member types.
  if (isPending(channels)) return <FullScreenSpinner />
  return <Composer key={shown.arrival} arrival={shown.arrival} />
}

import { useEffect, useEffectEvent, useRef } from 'react'
import { type ConversationRef, markConversationRead } from '../../../data/inbox/conversationActions.ts'

/**
 * The first unread messages after a conversation is opened are marked as read without a click. Later ones are marked
 * when the browser tab becomes visible again, or when the returned function is called. Call it when the member clicks
 * or types, since they have then seen the messages.
 */
export function useMarkRead(ref: ConversationRef, unread = 0): () => void {
  const hasMarkedRead = useRef(false)
  /** The unread count of a request that is running or has failed. The next request waits until the count changes. */
  const requestedCount = useRef(0)

  function markRead() {
    if (!unread || unread === requestedCount.current || document.visibilityState === 'hidden') return
    requestedCount.current = unread
    markConversationRead(ref).then(
      () => {
        hasMarkedRead.current = true
        requestedCount.current = 0
      },
      () => {},
    )
  }

  const handleCount = useEffectEvent(() => {
    if (!unread) requestedCount.current = 0
    else if (!hasMarkedRead.current) markRead()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(unread): each new message has to run this effect.
  useEffect(() => handleCount(), [unread])

  const handleVisibilityChange = useEffectEvent(markRead)
  useEffect(() => {
    document.addEventListener('visibilitychange', handleVisibilityChange)
    return () => document.removeEventListener('visibilitychange', handleVisibilityChange)
  }, [])

  return markRead
}

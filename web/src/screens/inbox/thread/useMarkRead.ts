import { useEffect, useEffectEvent, useRef } from 'react'
import { type ConversationRef, markConversationRead } from '../../../data/inbox/conversationActions.ts'

/**
 * Marks a conversation as read when it is opened, and when its page comes into sight again. Gives the function that
 * does so when the person acts: then they have seen what came meanwhile.
 */
export function useMarkRead(ref: ConversationRef, unread = 0): () => void {
  const isMarked = useRef(false)
  /** How many were unread at a try that runs or has failed: the next one waits for another message. */
  const tried = useRef(0)

  function markRead() {
    if (!unread || unread === tried.current || document.visibilityState === 'hidden') return
    tried.current = unread
    markConversationRead(ref).then(
      () => {
        isMarked.current = true
        tried.current = 0
      },
      () => {},
    )
  }

  const handleCount = useEffectEvent(() => {
    if (!unread) tried.current = 0
    else if (!isMarked.current) markRead()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(unread): a new message is what asks for it.
  useEffect(() => handleCount(), [unread])

  const handleSight = useEffectEvent(markRead)
  useEffect(() => {
    document.addEventListener('visibilitychange', handleSight)
    return () => document.removeEventListener('visibilitychange', handleSight)
  }, [])

  return markRead
}

import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { ManagerThread } from '../../../../../shared/manager/agent.ts'
import { parseId } from '../../../../../shared/stored.ts'
import { todaysThread, useManagerThreads } from '../../../data/manager/threads.ts'
import { isPending } from '../../../services/listState.ts'
import { readPendingMessages, threadIdOf } from './pendingMessages.ts'

/** The chat to show: the chosen one, or else the member's latest chat of today. */
export function useShownThread(wsId: string, uid: string) {
  const { items: threads, ...live } = useManagerThreads(wsId)
  const navigate = useNavigate()
  const { pathname, search, state } = useLocation()
  const linkedId = new URLSearchParams(search).get('t')
  /** Null for a new chat. Undefined until a chat has been chosen. */
  const [chosenId, chooseThread] = useState<string | null | undefined>(() => {
    const [pending] = readPendingMessages(uid, wsId)
    return parseId(linkedId) ?? (pending ? threadIdOf(pending) : undefined)
  })

  /** The shown chat. It is remembered, because newer chats may push it out of the loaded list. */
  const [rememberedThread, rememberThread] = useState<ManagerThread>()
  // The remembered chat is first, so that `todaysThread` finds it even if the member has a newer one.
  const knownThreads = rememberedThread ? [rememberedThread, ...threads] : threads
  const threadId = chosenId === undefined ? (todaysThread(knownThreads, uid)?.id ?? null) : chosenId
  const thread = [...threads, ...knownThreads].find(({ id }) => id === threadId)
  const hasChanged =
    thread?.id !== rememberedThread?.id ||
    Number(thread?.lastMessageAt) !== Number(rememberedThread?.lastMessageAt)
  if (thread && hasChanged) rememberThread(thread)

  const openLinkedThread = useEffectEvent(() => {
    const id = parseId(linkedId)
    if (id) chooseThread(id)
    navigate(pathname, { replace: true, state })
  })
  useEffect(() => {
    if (linkedId !== null) openLinkedThread()
  }, [linkedId])

  return {
    threads,
    areThreadsKnown: live.isKnown,
    threadId,
    title: thread?.title,
    isChatLoading: chosenId === undefined && isPending(live),
    chooseThread,
  }
}

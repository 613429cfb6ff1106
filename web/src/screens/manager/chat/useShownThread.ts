import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { ManagerThread } from '../../../../../shared/manager/agent.ts'
import { parseId } from '../../../../../shared/stored.ts'
import { todaysThread, useManagerThreads } from '../../../data/manager/threads.ts'
import { isPending } from '../../../services/listState.ts'
import { readPendingMessages, threadIdOf } from './pendingMessages.ts'

/** The chat to show: the one that the member has chosen, or else today's latest. */
export function useShownThread(wsId: string, uid: string) {
  const { items: threads, ...live } = useManagerThreads(wsId)
  const navigate = useNavigate()
  const { pathname, search, state } = useLocation()
  const asked = new URLSearchParams(search).get('t')
  /** Null for a new chat. Undefined until the member chooses one. */
  const [chosen, choose] = useState<string | null | undefined>(() => {
    const [said] = readPendingMessages(uid, wsId)
    return parseId(asked) ?? (said ? threadIdOf(said) : undefined)
  })

  /** The shown chat. It is remembered, because newer chats may push it out of the loaded list. */
  const [kept, keep] = useState<ManagerThread>()
  const known = kept ? [kept, ...threads] : threads
  const threadId = chosen === undefined ? (todaysThread(known, uid)?.id ?? null) : chosen
  const thread = [...threads, ...known].find(({ id }) => id === threadId)
  const isNews = thread?.id !== kept?.id || Number(thread?.lastMessageAt) !== Number(kept?.lastMessageAt)
  if (thread && isNews) keep(thread)

  const takeAsked = useEffectEvent(() => {
    const id = parseId(asked)
    if (id) choose(id)
    navigate(pathname, { replace: true, state })
  })
  useEffect(() => {
    if (asked !== null) takeAsked()
  }, [asked])

  return {
    threads,
    /** Whether the list of recent chats is complete. */
    areThreadsKnown: live.isKnown,
    threadId,
    title: thread?.title,
    /**
     * True while the list of chats is loading, unless the member has chosen one. Today's chat is not known until then.
     */
    isWaiting: chosen === undefined && isPending(live),
    choose,
  }
}

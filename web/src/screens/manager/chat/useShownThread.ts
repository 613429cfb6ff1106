import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { ManagerThread } from '../../../../../shared/manager/agent.ts'
import { idOf } from '../../../../../shared/stored.ts'
import { todaysThread, useManagerThreads } from '../../../data/manager/threads.ts'
import { isPending } from '../../../services/knowledge.ts'
import { readSaid, threadOf } from './said.ts'

/** The chat that is shown: the one that somebody has chosen, or else today's. */
export function useShownThread(wsId: string, uid: string) {
  const { items: threads, ...live } = useManagerThreads(wsId)
  const navigate = useNavigate()
  const { pathname, search, state } = useLocation()
  const asked = new URLSearchParams(search).get('t')
  /** Null is a new chat; missing until somebody chooses. */
  const [chosen, choose] = useState<string | null | undefined>(() => {
    const [said] = readSaid(uid, wsId)
    return idOf(asked) ?? (said ? threadOf(said) : undefined)
  })

  /** Others may push it out of the latest ones while it is read. */
  const [kept, keep] = useState<ManagerThread>()
  const known = kept ? [kept, ...threads] : threads
  const threadId = chosen === undefined ? (todaysThread(known, uid)?.id ?? null) : chosen
  const thread = [...threads, ...known].find(({ id }) => id === threadId)
  const isNews = thread?.id !== kept?.id || Number(thread?.lastMessageAt) !== Number(kept?.lastMessageAt)
  if (thread && isNews) keep(thread)

  const takeAsked = useEffectEvent(() => {
    const id = idOf(asked)
    if (id) choose(id)
    navigate(pathname, { replace: true, state })
  })
  useEffect(() => {
    if (asked !== null) takeAsked()
  }, [asked])

  return {
    threads,
    /** Whether these are all of the latest. */
    areThreadsKnown: live.isKnown,
    threadId,
    title: thread?.title,
    /** Which one is today's may be known in a moment. */
    isWaiting: chosen === undefined && isPending(live),
    choose,
  }
}

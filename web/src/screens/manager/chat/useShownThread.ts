import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { idOf } from '../../../../../shared/stored.ts'
import { todaysThread, useManagerThreads } from '../../../data/manager/threads.ts'
import { readSaid, threadOf } from './said.ts'

/** The chat that is shown: the one that somebody has chosen, or else today's. */
export function useShownThread(wsId: string, uid: string) {
  const { items: threads, loading } = useManagerThreads(wsId)
  const navigate = useNavigate()
  const { pathname, search, state } = useLocation()
  const asked = new URLSearchParams(search).get('t')
  /** Null is a new chat; missing until somebody chooses. */
  const [chosen, choose] = useState<string | null | undefined>(() => {
    const said = readSaid(uid, wsId)
    return idOf(asked) ?? (said ? threadOf(said) : undefined)
  })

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
    threadId: chosen === undefined ? (todaysThread(threads, uid)?.id ?? null) : chosen,
    /** It is not known yet which one is today's. */
    isWaiting: chosen === undefined && loading,
    choose,
  }
}

import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { parseId } from '../../../../../shared/stored.ts'
import { todaysThread, useManagerThreads } from '../../../data/manager/threads.ts'
import { isWaiting } from '../../../services/listState.ts'
import { useIsUnreachable } from '../../../services/reachability.ts'

/** The chat to show: the chosen one, or else the member's latest chat of today. */
export function useShownThread(wsId: string, uid: string) {
  const list = useManagerThreads(wsId)
  const { items: threads } = list
  const isUnreachable = useIsUnreachable()
  const navigate = useNavigate()
  const { pathname, search, state } = useLocation()
  const linkedId = new URLSearchParams(search).get('t')
  /** Null for a new chat. Undefined until a chat has been chosen. */
  const [chosenId, chooseThread] = useState<string | null | undefined>(() => parseId(linkedId))
  const threadId = chosenId === undefined ? (todaysThread(threads, uid)?.id ?? null) : chosenId

  const openLinkedThread = useEffectEvent(() => {
    const id = parseId(linkedId)
    if (id) chooseThread(id)
    navigate(pathname, { replace: true, state })
  })
  useEffect(() => {
    if (linkedId !== null) openLinkedThread()
  }, [linkedId])

  return {
    list,
    threadId,
    title: threads.find(({ id }) => id === threadId)?.title,
    // Without a connection, the next message starts a new chat.
    isChatLoading: chosenId === undefined && isWaiting(list) && !isUnreachable,
    chooseThread,
  }
}

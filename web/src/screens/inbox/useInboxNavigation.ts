import { useCallback, useState } from 'react'
import { type Location, useLocation, useNavigate } from 'react-router'
import { parseId } from '../../../../shared/stored.ts'

type InboxStep = 'list' | 'thread' | 'contact'

interface InboxHistoryState {
  step: InboxStep
  conversationId?: string
  /** Whether the previous history entry is the previous step. */
  isPushed?: boolean
}

/**
 * On a narrow screen, the inbox shows one step at a time: the list, a chat or its contact. `go` keeps the step and the
 * conversation in the state of the browser's history. A link opens a conversation with `?c=<id>`.
 */
export function useInboxNavigation(isWide: boolean) {
  const location = useLocation()
  const { search } = location
  const navigate = useNavigate()
  const historyEntry = readHistoryState(location)
  const [selectedId, select] = useState(historyEntry.conversationId ?? '')

  // Follow links and the Back button to another conversation.
  const [lastLocationKey, setLastLocationKey] = useState(location.key)
  if (lastLocationKey !== location.key) {
    setLastLocationKey(location.key)
    if (historyEntry.conversationId) select(historyEntry.conversationId)
  }

  const go = useCallback(
    (step: InboxStep, conversationId: string) => {
      const next: InboxHistoryState = { step, conversationId, isPushed: !isWide }
      select(conversationId)
      navigate({ search }, { replace: isWide, state: next })
    },
    [navigate, search, isWide],
  )

  function goBack() {
    if (historyEntry.isPushed) navigate(-1)
    else navigate({ search: '' }, { replace: true })
  }

  return { step: historyEntry.step, selectedId, select, go, goBack }
}

function readHistoryState({ state, search }: Location): InboxHistoryState {
  if (state?.step) return state
  const conversationId = parseId(new URLSearchParams(search).get('c') ?? '')
  return { step: conversationId ? 'thread' : 'list', conversationId }
}

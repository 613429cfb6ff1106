import { useCallback, useState } from 'react'
import { type Location, useLocation, useNavigate } from 'react-router'
import { idOf } from '../../../../shared/stored.ts'

/** On a phone the inbox is three screens, one after the other. */
type InboxStep = 'list' | 'thread' | 'contact'

/** What an entry of the browser's history says of the inbox. */
interface Place {
  step: InboxStep
  conversationId?: string
  /** The entry before this one is the step before. */
  isPushed?: boolean
}

/**
 * Where in the inbox somebody is. It lies in the browser's history and not in the address: on a phone Back leads
 * from a conversation to the list, and a reload opens the same one again.
 */
export function useInboxPlace(isWide: boolean) {
  const location = useLocation()
  const { search } = location
  const navigate = useNavigate()
  const place = placeOf(location)
  const [selectedId, select] = useState(place.conversationId ?? '')

  // A link to another conversation was opened, or the browser went back to one.
  const [seen, setSeen] = useState(location.key)
  if (seen !== location.key) {
    setSeen(location.key)
    if (place.conversationId) select(place.conversationId)
  }

  const go = useCallback(
    (step: InboxStep, conversationId: string) => {
      const next: Place = { step, conversationId, isPushed: !isWide }
      select(conversationId)
      navigate({ search }, { replace: isWide, state: next })
    },
    [navigate, search, isWide],
  )

  /** One step back; to the list when something else led straight to the conversation. */
  function goBack() {
    if (place.isPushed) navigate(-1)
    else navigate({ search: '' }, { replace: true })
  }

  return { step: place.step, selectedId, select, go, goBack }
}

function placeOf({ state, search }: Location): Place {
  if (state?.step) return state
  const conversationId = idOf(new URLSearchParams(search).get('c') ?? '')
  return { step: conversationId ? 'thread' : 'list', conversationId }
}

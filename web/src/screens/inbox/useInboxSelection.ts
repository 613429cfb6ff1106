/*
 * Decides which conversation the inbox shows, and holds the chosen filter. The id from the
 * navigation is looked up in the list, or loaded singly if it isn't there, and `computeInboxView`
 * turns both into the view. The result flows back: the conversation on show is remembered for the
 * next render, and on a wide screen its id is written to the navigation.
 */
import { useState } from 'react'
import { useLocation } from 'react-router'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { useConversation } from '../../data/inbox/conversations.ts'
import { computeInboxView } from './computeInboxView.ts'
import { INBOX_FILTERS, type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'
import { useInboxNavigation } from './useInboxNavigation.ts'

interface SelectionOptions {
  wsId: string
  listed: Conversation[]
  uid: string
  isWide: boolean
}

export function useInboxSelection({ wsId, listed, uid, isWide }: SelectionOptions) {
  const navigation = useInboxNavigation(isWide)
  const { state } = useLocation()
  // The link that led here can preset the filter in its history state. It is read only on the
  // first render; an unknown value gives 'open'.
  const [filter, setFilter] = useState<InboxFilter>(() => parseOption(state?.filter, INBOX_FILTERS) ?? 'open')
  const [lastShown, setLastShown] = useState<Conversation>()

  // On a narrow screen, the list step has no open chat, even if the navigation still holds an id.
  const requestedId = isWide || navigation.step !== 'list' ? navigation.selectedId : ''
  // A conversation that is already in the list needs no query of its own, hence null.
  const unlisted = useConversation(wsId, listed.some(({ id }) => id === requestedId) ? null : requestedId)
  const view = computeInboxView({
    listed,
    unlisted,
    lastShown,
    filter,
    selectedId: requestedId,
    uid,
    opensFirst: isWide,
  })
  const { shown, selectedId } = view
  // Select the conversation that opened automatically, so that it stays open when the list changes.
  if (isWide && selectedId !== navigation.selectedId) navigation.select(selectedId)
  // This sets state while rendering, so the comparison is needed to end the loop. A new object for
  // the same conversation is stored too.
  if (shown && shown !== lastShown) setLastShown(shown)

  function changeFilter(next: InboxFilter) {
    setFilter(next)
    // A chat that the new filter hides is deselected, or it would stay requested.
    if (shown && !matchesInboxFilter(shown, next, uid)) navigation.select('')
  }

  return { ...view, navigation, filter, changeFilter, isWaiting: unlisted.waiting }
}

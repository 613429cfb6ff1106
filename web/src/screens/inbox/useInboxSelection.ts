import { useState } from 'react'
import { useLocation } from 'react-router'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { useConversation } from '../../data/inbox/conversations.ts'
import { computeInboxView } from './computeInboxView.ts'
import { INBOX_FILTERS, type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'
import { useDiscardDeletedReplies } from './useDiscardDeletedReplies.ts'
import { useInboxNavigation } from './useInboxNavigation.ts'

interface SelectionOptions {
  wsId: string
  /** The most recently updated first. */
  listed: Conversation[]
  uid: string
  /** Whether the list and the conversation are side by side. */
  isWide: boolean
}

export function useInboxSelection({ wsId, listed, uid, isWide }: SelectionOptions) {
  const place = useInboxNavigation(isWide)
  const { state } = useLocation()
  const [filter, setFilter] = useState<InboxFilter>(() => parseOption(state?.filter, INBOX_FILTERS) ?? 'open')
  const [last, setLast] = useState<Conversation>()
  const [deleted, setDeleted] = useState<Conversation>()

  const wantedId = isWide || place.step !== 'list' ? place.selectedId : ''
  const single = useConversation(wsId, listed.some(({ id }) => id === wantedId) ? null : wantedId)
  const view = computeInboxView({
    listed,
    single,
    last,
    filter,
    selectedId: wantedId,
    uid,
    opensFirst: isWide,
  })
  const { shown, selectedId } = view
  if (single.missing && last?.id === wantedId && last !== deleted) setDeleted(last)
  useDiscardDeletedReplies(uid, wsId, deleted)
  // Select the conversation that opened automatically, so that it stays open when the list changes.
  if (isWide && selectedId !== place.selectedId) place.select(selectedId)
  if (shown && shown !== last) setLast(shown)

  function changeFilter(next: InboxFilter) {
    setFilter(next)
    if (shown && !matchesInboxFilter(shown, next, uid)) place.select('')
  }

  return { ...view, place, filter, changeFilter, isWaiting: single.waiting }
}

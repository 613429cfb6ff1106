/*
 * Keeps the inbox's filter and open conversation in step with the place in the browser's history.
 * The wanted conversation comes from the list or from a query of its own, and `inboxView` derives
 * from it what is shown. The last one shown is remembered, so that its record is still at hand
 * when the conversation turns out to be deleted.
 */
import { useState } from 'react'
import { useLocation } from 'react-router'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { useConversation } from '../../data/inbox/conversations.ts'
import { INBOX_FILTERS, type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'
import { inboxView } from './inboxView.ts'
import { useForgetAnswers } from './useForgetAnswers.ts'
import { useInboxPlace } from './useInboxPlace.ts'

interface SelectionOptions {
  wsId: string
  /** The latest first. */
  listed: Conversation[]
  /** The signed-in member. */
  uid: string
  /** List and conversation stand side by side. */
  isWide: boolean
}

/** Which conversations the inbox lists, and which of them is open. */
export function useSelection({ wsId, listed, uid, isWide }: SelectionOptions) {
  const place = useInboxPlace(isWide)
  const { state } = useLocation()
  // A filter in the history state counts only on the first render. Later changes go through
  // `changeFilter`.
  const [filter, setFilter] = useState<InboxFilter>(() => oneOf(state?.filter, INBOX_FILTERS) ?? 'open')
  const [last, setLast] = useState<Conversation>()
  const [deleted, setDeleted] = useState<Conversation>()

  // On a phone, nothing is wanted while the list is on screen, although the place may still have a
  // selected id.
  const wantedId = isWide || place.step !== 'list' ? place.selectedId : ''
  // Null if the list already holds the conversation, so that it isn't queried twice.
  const single = useConversation(wsId, listed.some(({ id }) => id === wantedId) ? null : wantedId)
  const view = inboxView({ listed, single, last, filter, selectedId: wantedId, uid, opensFirst: isWide })
  const { shown, selectedId } = view
  // Only a conversation that was on show before counts as deleted; an id that was missing from the
  // start doesn't. Comparing with `deleted` keeps this from setting state in every render.
  if (single.missing && last?.id === wantedId && last !== deleted) setDeleted(last)
  useForgetAnswers(uid, wsId, deleted)
  // What was chosen stays chosen, wherever it moves in the list.
  if (isWide && selectedId !== place.selectedId) place.select(selectedId)
  // Without the comparison, setting state here would render forever.
  if (shown && shown !== last) setLast(shown)

  function changeFilter(next: InboxFilter) {
    setFilter(next)
    // If the new filter leaves out the open conversation, it is deselected, so that it doesn't
    // stay open beside a list without it.
    if (shown && !matchesInboxFilter(shown, next, uid)) place.select('')
  }

  return { ...view, place, filter, changeFilter, isWaiting: single.waiting }
}

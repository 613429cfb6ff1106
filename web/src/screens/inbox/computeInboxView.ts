import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'

interface InboxState {
  /** All loaded conversations, the most recently updated first. */
  listed: Conversation[]
  /** The selected conversation, loaded separately because the list does not have it. */
  single: { item: Conversation | null; missing: boolean }
  /** The conversation that was shown before. */
  last?: Conversation
  filter: InboxFilter
  selectedId: string
  uid: string
  /** Whether the first conversation opens automatically, as it does on wide screens. */
  opensFirst: boolean
}

interface InboxView {
  /** Empty if no conversation is selected. */
  selectedId: string
  /** Missing while the selected conversation is loading. */
  shown?: Conversation
  rows: Conversation[]
}

export function computeInboxView({
  listed,
  single,
  last,
  filter,
  selectedId: wantedId,
  uid,
  opensFirst,
}: InboxState): InboxView {
  const matching = listed.filter((conversation) => matchesInboxFilter(conversation, filter, uid))
  const isGone = single.missing && !listed.some(({ id }) => id === wantedId)
  const first = opensFirst ? (matching[0]?.id ?? '') : ''
  const selectedId = wantedId && !isGone ? wantedId : first

  // A conversation that newer ones have pushed out of the list stays open until it is loaded separately.
  const candidates = [...listed, single.item, last]
  const shown = candidates.find((one) => one?.id === selectedId) ?? undefined
  // The open conversation stays in the list, even if it doesn't match the filter.
  const rows = shown && !matching.includes(shown) ? [shown, ...matching] : matching
  return { selectedId, shown, rows }
}

import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'

interface InboxState {
  listed: Conversation[]
  /** The selected conversation, if it is not in `listed`. */
  unlisted: { item: Conversation | null; missing: boolean }
  lastShown?: Conversation
  filter: InboxFilter
  selectedId: string
  uid: string
  opensFirst: boolean
}

interface InboxView {
  selectedId: string
  shown?: Conversation
  rows: Conversation[]
}

export function computeInboxView({
  listed,
  unlisted,
  lastShown,
  filter,
  selectedId: requestedId,
  uid,
  opensFirst,
}: InboxState): InboxView {
  const matching = listed.filter((conversation) => matchesInboxFilter(conversation, filter, uid))
  const isDeleted = unlisted.missing && !listed.some(({ id }) => id === requestedId)
  const first = opensFirst ? (matching[0]?.id ?? '') : ''
  const selectedId = requestedId && !isDeleted ? requestedId : first

  // While `unlisted` is being loaded, `lastShown` keeps the conversation open.
  const candidates = [...listed, unlisted.item, lastShown]
  const shown = candidates.find((one) => one?.id === selectedId) ?? undefined
  // The open conversation stays in the list, even if it doesn't match the filter.
  const rows = shown && !matching.includes(shown) ? [shown, ...matching] : matching
  return { selectedId, shown, rows }
}

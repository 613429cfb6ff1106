import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { type InboxFilter, matchesInboxFilter } from './inboxFilters.ts'

interface InboxState {
  /** All that are loaded, the latest first. */
  listed: Conversation[]
  /** The selected conversation by itself, for when it is not among them. */
  single: { item: Conversation | null; missing: boolean }
  /** What was shown last. */
  last?: Conversation
  filter: InboxFilter
  selectedId: string
  uid: string
  /** Whether a conversation opens by itself, as where one stands beside the list. */
  opensFirst: boolean
}

interface InboxView {
  /** What is selected from now on; empty when nothing is. */
  selectedId: string
  /** Missing while the selected conversation has not come. */
  shown?: Conversation
  rows: Conversation[]
}

/** Which conversation is selected, and what the list holds. */
export function inboxView({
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

  // One that has just dropped out of a full list stays until it has come by itself.
  const candidates = [...listed, single.item, last]
  const shown = candidates.find((one) => one?.id === selectedId) ?? undefined
  // Nobody loses the thread that they are reading.
  const rows = shown && !matching.includes(shown) ? [shown, ...matching] : matching
  return { selectedId, shown, rows }
}

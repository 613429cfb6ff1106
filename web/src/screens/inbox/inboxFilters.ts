/*
 * Decides which conversations each inbox filter lets through.
 */
import { type Conversation, isClosed } from '../../../../shared/inbox/conversation.ts'

export const INBOX_FILTERS = ['open', 'unread', 'mine', 'unassigned', 'closed'] as const

export type InboxFilter = (typeof INBOX_FILTERS)[number]

export function matchesInboxFilter(conversation: Conversation, filter: InboxFilter, uid: string): boolean {
  // This check comes first so that a closed conversation with unread messages matches 'closed' and
  // no other filter.
  if (isClosed(conversation)) return filter === 'closed'
  if (filter === 'unread') return (conversation.unread ?? 0) > 0
  if (filter === 'mine') return conversation.assignedTo === uid
  if (filter === 'unassigned') return !conversation.assignedTo
  return filter !== 'closed'
}

/*
 * Finds a workspace's conversations by a key that a KeyOf function derives from their stored
 * fields, and normalizes what is found.
 */
import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import type { Services } from '../../services.ts'

export const byAssignee: KeyOf = ({ assignedTo }) => assignedTo?.stringValue

/**
 * A closed conversation has no key here, so a lookup by its assignee passes it over, while
 * byAssignee still finds it.
 */
export const byOpenAssignee: KeyOf = ({ assignedTo, status }) =>
  status?.stringValue === 'closed' ? undefined : assignedTo?.stringValue

export const findConversations = (
  { records }: Pick<Services, 'records'>,
  workspace: string,
  keyOf: KeyOf,
  key: string,
): Conversation[] =>
  records
    .find(collectionPath(workspace, 'conversations'), keyOf, key)
    .map((stored) => normalizeConversation(stored, stored.id))

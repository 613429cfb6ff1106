import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { idOf } from '../../documents/store.ts'
import { decodeFields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'

/** The conversations that a text field picks out. The thousands of others are not even read. */
export function findConversations(
  { documents }: Pick<Services, 'documents'>,
  workspace: string,
  field: 'assignedTo' | 'email',
  isMeant: (text: string) => boolean,
): Conversation[] {
  const found: Conversation[] = []
  for (const { path, fields } of documents.collection(`${workspace}/conversations`)) {
    const text = fields[field]?.stringValue
    if (text && isMeant(text)) found.push(normalizeConversation(decodeFields(fields), idOf(path)))
  }
  return found
}

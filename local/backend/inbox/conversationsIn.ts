import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import type { StoredDocument } from '../../documents/document.ts'
import { idOf } from '../../documents/store.ts'
import { decodeFields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'

/** Each version of a conversation is read once: the agent goes through tens of thousands at every question. */
const known = new WeakMap<StoredDocument, Readonly<Conversation>>()

export const conversationsIn = (
  { documents }: Pick<Services, 'documents'>,
  workspace: string,
): Readonly<Conversation>[] => Array.from(documents.collection(`${workspace}/conversations`), read)

function read(document: StoredDocument): Readonly<Conversation> {
  const conversation =
    known.get(document) ?? normalizeConversation(decodeFields(document.fields), idOf(document.path))
  known.set(document, conversation)
  return conversation
}

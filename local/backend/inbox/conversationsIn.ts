import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import type { StoredDocument } from '../../documents/document.ts'
import { idInPath } from '../../documents/store.ts'
import { decodeFields, type Fields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'

/** A cache: each version of a conversation is read once, since the agent goes through thousands at every question. */
const known = new WeakMap<StoredDocument, Readonly<Conversation>>()

/** Those that `isWanted`, which looks at them as they are stored: many salons have imported tens of thousands. */
export const conversationsIn = (
  { documents }: Pick<Services, 'documents'>,
  workspace: string,
  isWanted: (fields: Fields) => unknown,
): Readonly<Conversation>[] =>
  Array.from(documents.collection(collectionIn(workspace, 'conversations')))
    .filter(({ fields }) => isWanted(fields))
    .map(read)

/** Whoever is known by an address alone has never written. */
export const canWrite = ({ platform }: Fields): boolean => platform?.stringValue !== 'email'

function read(document: StoredDocument): Readonly<Conversation> {
  const conversation =
    known.get(document) ?? normalizeConversation(decodeFields(document.fields), idInPath(document.path))
  known.set(document, conversation)
  return conversation
}

import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { StoredDocument } from '../../documents/document.ts'
import { idInPath } from '../../documents/store.ts'
import { decodeFields, type Fields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'

/** A changed record is a new `StoredDocument`, so this cache never returns an outdated conversation. */
const parsedConversations = new WeakMap<StoredDocument, Readonly<Conversation>>()

/** Filters by the stored fields before parsing, since a workspace may have tens of thousands of contacts. */
export const listConversations = (
  { documents }: Pick<Services, 'documents'>,
  workspace: string,
  matches: (fields: Fields) => unknown,
): Readonly<Conversation>[] =>
  Array.from(documents.collection(collectionPath(workspace, 'conversations')))
    .filter(({ fields }) => matches(fields))
    .map(parseConversation)

/** Contacts from a sign-up form or an import have no chat. Their platform is `email`. */
export const hasChat = ({ platform }: Fields): boolean => platform?.stringValue !== 'email'

function parseConversation(document: StoredDocument): Readonly<Conversation> {
  const conversation =
    parsedConversations.get(document) ??
    normalizeConversation(decodeFields(document.fields), idInPath(document.path))
  parsedConversations.set(document, conversation)
  return conversation
}

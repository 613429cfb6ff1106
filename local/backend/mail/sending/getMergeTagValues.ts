import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { parseTextOrEmpty } from '../../../../shared/stored.ts'
import type { Addressee } from './addressBook.ts'

/** Signs of an e-mail address, or of a text that mail programs turn into a link. */
const LINK_LIKE = /[@/\\]|\w\.\w/
const MAX_NAME_LENGTH = 40

/**
 * Several contacts can share the address that an e-mail goes to. For each merge tag, the first contact with a value
 * counts. Contacts whose address was typed in a chat come last, and their links and long texts are left out, because a
 * stranger may have typed them.
 */
export function getMergeTagValues({ contacts }: Addressee, tags: string[]): Record<string, string> {
  const isFromChat = ({ emailSource }: Conversation) => emailSource === 'flow'
  const ordered = contacts
    // With `isClaim`, the address was typed in a chat, and its owner has not confirmed it.
    .filter(({ isClaim }) => !isClaim)
    .sort((a, b) => Number(isFromChat(a)) - Number(isFromChat(b)))
  const readField = (tag: string, contact: Conversation) => {
    const value = parseTextOrEmpty(contact.fields[tag]).trim()
    return isFromChat(contact) && (value.length > MAX_NAME_LENGTH || LINK_LIKE.test(value)) ? '' : value
  }
  return Object.fromEntries(
    tags.flatMap((tag) => {
      const value = ordered.map((contact) => readField(tag, contact)).find(Boolean)
      return value ? [[tag, value]] : []
    }),
  )
}

import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { parseTextOrEmpty } from '../../../../shared/stored.ts'
import type { Addressee } from './addressBook.ts'

/**
 * Several contacts can share the address that an e-mail goes to. For each merge tag, the first contact with a value
 * counts. Contacts whose address was typed in a chat come last, because a stranger may have typed it.
 */
export function getMergeTagValues({ contacts }: Addressee, tags: string[]): Record<string, string> {
  const isFromChat = ({ emailSource }: Conversation) => emailSource === 'flow'
  const ordered = contacts
    // With `isClaim`, the address was typed in a chat, and its owner has not confirmed it.
    .filter(({ isClaim }) => !isClaim)
    .sort((a, b) => Number(isFromChat(a)) - Number(isFromChat(b)))
  return Object.fromEntries(
    tags.flatMap((tag) => {
      const value = ordered.map(({ fields }) => parseTextOrEmpty(fields[tag]).trim()).find(Boolean)
      return value ? [[tag, value]] : []
    }),
  )
}

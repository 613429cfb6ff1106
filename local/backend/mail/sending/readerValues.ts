import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { plainTextOf } from '../../../../shared/stored.ts'
import type { Addressee } from './addressBook.ts'

/** An address, or what mail programs make a link of. */
const ADDRESS = /[@/\\]|\w\.\w/
const LONGEST_NAME = 40

/**
 * What the e-mail says of its reader, from whichever of their contacts knows it. Anybody can give somebody else's address
 * in a chat: what such a contact says comes last, and must not be able to speak for the business.
 */
export function knownOf({ contacts }: Addressee, tags: string[]): Record<string, string> {
  const isTyped = ({ emailSource }: Conversation) => emailSource === 'flow'
  const ordered = contacts
    .filter(({ isClaim }) => !isClaim)
    .sort((a, b) => Number(isTyped(a)) - Number(isTyped(b)))
  const told = (tag: string, contact: Conversation) => {
    const value = plainTextOf(contact.fields[tag]).trim()
    return isTyped(contact) && (value.length > LONGEST_NAME || ADDRESS.test(value)) ? '' : value
  }
  return Object.fromEntries(
    tags.flatMap((tag) => {
      const value = ordered.map((contact) => told(tag, contact)).find(Boolean)
      return value ? [[tag, value]] : []
    }),
  )
}

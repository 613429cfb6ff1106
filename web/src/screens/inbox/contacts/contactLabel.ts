import { contactFullName } from '../../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { T } from '../../../i18n/useT.ts'

const handleOf = ({ participant }: Conversation) => participant.username && `@${participant.username}`

export const contactLabel = (t: T, contact: Conversation): string =>
  contactFullName(contact) ||
  contact.participant.name ||
  handleOf(contact) ||
  contact.email ||
  t('contacts.unknownName')

/**
 * The username and e-mail address, to tell contacts with the same name apart. Leaves out the one that is already shown
 * as `name`.
 */
export const contactDetails = (contact: Conversation, name: string): string =>
  [handleOf(contact), contact.email].filter((detail) => detail && detail !== name).join(' · ')

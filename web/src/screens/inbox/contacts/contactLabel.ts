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

/** Tells contacts with the same name apart. */
export const contactDetails = (contact: Conversation, name: string): string =>
  [handleOf(contact), contact.email].filter((detail) => detail && detail !== name).join(' · ')

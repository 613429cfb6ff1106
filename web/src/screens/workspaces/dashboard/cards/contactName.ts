import { contactFullName } from '../../../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import type { T } from '../../../../i18n/useT.ts'

/** The best known name of a contact, for places that show nothing else of them. */
export function contactName(t: T, contact: Conversation): string {
  const { name, username } = contact.participant
  return (
    contactFullName(contact) || name?.trim() || (username ? `@${username}` : '') || t('dashboard.someone')
  )
}

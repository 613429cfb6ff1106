import { contactFullName } from '../../../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import type { T } from '../../../../i18n/useT.ts'

/** A contact's name or username, or "Someone" if neither is known. */
export function contactName(t: T, contact: Conversation): string {
  const { name, username } = contact.participant
  return (
    contactFullName(contact) || name?.trim() || (username ? `@${username}` : '') || t('dashboard.someone')
  )
}

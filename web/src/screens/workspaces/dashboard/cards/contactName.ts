/*
 * Picks the name to show for a contact: the full name, else the trimmed participant name, else `@`
 * and the username, else a general text.
 */
import { contactFullName } from '../../../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import type { T } from '../../../../i18n/useT.ts'

export function contactName(t: T, contact: Conversation): string {
  const { name, username } = contact.participant
  return (
    contactFullName(contact) || name?.trim() || (username ? `@${username}` : '') || t('dashboard.someone')
  )
}

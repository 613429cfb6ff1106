/*
 * Reduces a contact's email address and consent to a single state. Without an address there is
 * none (null). A block outranks the consent status, and an address without a status counts as
 * `notAsked`.
 */
import type { Conversation } from '../../../../shared/inbox/conversation.ts'

const STATES = { confirmed: 'yes', unsubscribed: 'no', pending: 'waiting' } as const

export type EmailState = (typeof STATES)[keyof typeof STATES] | 'blocked' | 'notAsked'

export function emailStateOf({ email, emailConsent }: Conversation): EmailState | null {
  if (!email) return null
  if (emailConsent.blocked) return 'blocked'
  return emailConsent.status ? STATES[emailConsent.status] : 'notAsked'
}

import { normalizer, oneOf, plainTextOf, textOf } from '../stored.ts'

/** What a workspace says of itself before it may send. All of them are needed. */
export const SENDER_FIELDS = ['companyName', 'postalAddress', 'fromName', 'handle', 'replyTo'] as const

type SenderField = (typeof SENDER_FIELDS)[number]

/** Who a workspace's e-mails come from. The backend alone writes it. */
export interface MailSender extends Record<SenderField, string> {
  /** Missing where none is set up. */
  status?: 'active' | 'review' | 'suspended'
  statusReason?: string
}

export const normalizeMailSender = normalizer<MailSender>({
  companyName: plainTextOf,
  postalAddress: plainTextOf,
  fromName: plainTextOf,
  handle: plainTextOf,
  replyTo: plainTextOf,
  status: (value) => oneOf(value, ['active', 'review', 'suspended']),
  statusReason: textOf,
})

import { filledTextOf, normalizer, oneOf, plainTextOf, textOf } from '../stored.ts'
import { withoutLinks } from './nameInMail.ts'

/** What a workspace says of itself before it may send. All of them are needed. */
export const SENDER_FIELDS = ['companyName', 'postalAddress', 'fromName', 'handle', 'replyTo'] as const

export type SenderField = (typeof SENDER_FIELDS)[number]

export type SenderFields = Record<SenderField, string>

/** Who a workspace's e-mails come from. The backend alone writes it. */
export interface MailSender extends SenderFields {
  /** Missing where none is set up. */
  status?: 'active' | 'review' | 'suspended'
  statusReason?: string
  /** Is there once the sending service knows the sender. */
  tenantName?: string
}

export const normalizeMailSender = normalizer<MailSender>({
  companyName: plainTextOf,
  postalAddress: plainTextOf,
  fromName: plainTextOf,
  handle: plainTextOf,
  replyTo: plainTextOf,
  status: (value) => oneOf(value, ['active', 'review', 'suspended']),
  statusReason: textOf,
  tenantName: filledTextOf,
})

/** How many characters each may have. */
export const SENDER_LENGTHS: Record<SenderField, number> = {
  companyName: 100,
  postalAddress: 200,
  fromName: 60,
  handle: 30,
  replyTo: 254,
}

/** Whether e-mails can go out from it, also those that ask people to confirm. */
export const isSenderReady = ({ handle, tenantName, status }: Partial<MailSender>): boolean =>
  Boolean(handle && tenantName) && status === 'active'

/** Whether nothing is missing. */
export const isSenderComplete = (sender: Partial<MailSender>): boolean =>
  SENDER_FIELDS.every((field) => sender[field]?.trim())

/** What people see as the sender. `domain`: the one that all workspaces share. Empty without a handle. */
export const senderFromLine = ({ handle, fromName }: Partial<MailSender>, domain: string): string =>
  handle ? fromLine(fromName, `${handle}@${domain}`) : ''

/** What the sender is called in people's inboxes. */
export const senderNameOf = ({ fromName = '' }: Partial<MailSender>): string =>
  withoutLinks(fromName.replace(/["\\]/g, ''))

export function fromLine(fromName: string | undefined, address: string): string {
  const name = senderNameOf({ fromName })
  return name ? `"${name}" <${address}>` : address
}

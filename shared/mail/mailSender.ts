import { createNormalizer, parseNonEmptyText, parseOption, parseText, parseTextOrEmpty } from '../stored.ts'

/**
 * Campaigns and automations can't go out until the workspace has filled in all of these. `handle` is the part before
 * the "@" of the workspace's address on the shared domain, such as "kvarnen@mail.brindlemark.com".
 */
export const SENDER_FIELDS = ['companyName', 'postalAddress', 'fromName', 'handle', 'replyTo'] as const

export type SenderField = (typeof SENDER_FIELDS)[number]

export type SenderFields = Record<SenderField, string>

/** Only the backend writes this record. */
export interface MailSender extends SenderFields {
  status?: 'active' | 'review' | 'suspended'
  statusReason?: string
  /** The sender's id at the sending service. */
  tenantName?: string
}

export const normalizeMailSender = createNormalizer<MailSender>({
  companyName: parseTextOrEmpty,
  postalAddress: parseTextOrEmpty,
  fromName: parseTextOrEmpty,
  handle: parseTextOrEmpty,
  replyTo: parseTextOrEmpty,
  status: (value) => parseOption(value, ['active', 'review', 'suspended']),
  statusReason: parseText,
  tenantName: parseNonEmptyText,
})

export const SENDER_LENGTHS: Record<SenderField, number> = {
  companyName: 100,
  postalAddress: 200,
  fromName: 60,
  handle: 30,
  replyTo: 254,
}

export const isSenderReady = ({ handle, tenantName, status }: Partial<MailSender>): boolean =>
  Boolean(handle && tenantName) && status === 'active'

export const isSenderComplete = (sender: Partial<MailSender>): boolean =>
  SENDER_FIELDS.every((field) => sender[field]?.trim())

/**
 * The sender as recipients see it, such as `"Kvarnen" <kvarnen@mail.brindlemark.com>`. Empty if the workspace has no
 * `handle`. `domain` is the one that all workspaces share.
 */
export const senderFromLine = ({ handle, fromName }: Partial<MailSender>, domain: string): string =>
  handle ? fromLine(fromName, `${handle}@${domain}`) : ''

export const senderNameOf = ({ fromName = '' }: Partial<MailSender>): string => fromName.replace(/["\\]/g, '')

export function fromLine(fromName: string | undefined, address: string): string {
  const name = senderNameOf({ fromName })
  return name ? `"${name}" <${address}>` : address
}

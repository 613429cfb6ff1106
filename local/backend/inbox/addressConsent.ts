import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { hashOf } from '../../accounts/tokens.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { findConversations } from './findConversations.ts'

/** Consent is given to an address. What its person has answered counts for every contact that has it. */

/** The same for every way to write an address, also for one that only its own mail server understands. */
export const mailboxOf = (email = ''): string => mailboxKey(email) ?? email.trim().toLowerCase()

/** The list of those who want no e-mails outlives the contacts, and does not tell who they were. */
const listingPath = (workspace: string, email: string) =>
  `${workspace}/unsubscribed/${hashOf(mailboxOf(email))}`

export function contactsWith(services: Services, workspace: string, email: string): Conversation[] {
  const mailbox = mailboxOf(email)
  return findConversations(services, workspace, 'email', (one) => mailboxOf(one) === mailbox)
}

const isOut = ({ emailConsent }: Conversation) => emailConsent.status === 'unsubscribed'

export const isUnsubscribed = (services: Services, workspace: string, email: string): boolean =>
  services.records.get(listingPath(workspace, email)) !== undefined ||
  contactsWith(services, workspace, email).some(isOut)

/** What has to be noted before a contact loses its address. */
export const farewellWrites = (workspace: string, contact: Conversation): Write[] =>
  contact.email && isOut(contact) ? [setRecord(listingPath(workspace, contact.email), {})] : []

export function answerConsent(
  services: Services,
  workspace: string,
  email: string,
  status: Exclude<EmailConsentStatus, 'pending'>,
  /** The member who says so, where it is not the person's own answer. */
  attestedBy?: string,
): void {
  const emailConsent = { status, attestedBy, at: new Date(services.clock.now()) }
  const listing = listingPath(workspace, email)
  services.records.commit([
    status === 'unsubscribed' ? setRecord(listing, {}) : { path: listing, delete: true },
    ...contactsWith(services, workspace, email).map(({ id }) =>
      mergeRecord(`${workspace}/conversations/${id}`, { emailConsent }),
    ),
  ])
}

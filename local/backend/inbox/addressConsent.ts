import type { ReviewDecision } from '../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { hashText } from '../../accounts/tokens.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import {
  mergeRecord,
  patchFields,
  patchRecord,
  type Records,
  setRecord,
  workspaceOf,
} from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices, Services } from '../../services.ts'
import { findConversations } from './findConversations.ts'

/**
 * Whether the owner of an address wants e-mails. An opt-out stays when the contacts with the address are deleted, so
 * that an import can't subscribe the person again.
 */
export interface AddressConsent {
  status?: EmailConsentStatus
  /** The import that the consent came with. */
  importId?: string
  /** E-mails to the address bounce. */
  blocked?: boolean
}

/** Returns the same text for all spellings of one mailbox, such as `ida@…` and `ida+1@…`. */
export const normalizeMailbox = (email = ''): string => mailboxKey(email) ?? email.trim().toLowerCase()

export const hashMailbox = (email: string) => hashText(normalizeMailbox(email))

export const addressConsentPath = (workspace: string, email: string): string =>
  recordPath(workspace, 'addressConsents', hashMailbox(email))

/**
 * What the token in a consent e-mail's link stands for: an address, and the contact who is asked. It looks like the
 * path of a record, but there is no such record.
 */
export const consentTokenSubject = (consentPath: string, conversationId: string): string =>
  `${consentPath}/asked/${conversationId}`

const byMailbox: KeyOf = ({ email }) => (email?.stringValue ? hashMailbox(email.stringValue) : undefined)

export const findContactsByAddress = (
  services: Pick<Services, 'records'>,
  consentPath: string,
): Conversation[] => findConversations(services, workspaceOf(consentPath), byMailbox, idInPath(consentPath))

export interface KnownAddress {
  contacts: Conversation[]
  consent: AddressConsent
}

export function findContactsAndConsent(services: Services, workspace: string, email: string): KnownAddress {
  const consentPath = addressConsentPath(workspace, email)
  const contacts = findContactsByAddress(services, consentPath)
  const storedConsent = services.records.get<AddressConsent>(consentPath) ?? {}
  const consents = [...contacts.map(({ emailConsent }) => emailConsent), storedConsent].map((one) =>
    applyImportReview(services.records, workspace, one),
  )
  return { contacts, consent: mergeConsents(consents) }
}

export const findAddressConsent = (services: Services, workspace: string, email: string): AddressConsent =>
  findContactsAndConsent(services, workspace, email).consent

/** Consent that came with an import doesn't count if an operator has rejected the import. */
function applyImportReview(records: Records, workspace: string, consent: AddressConsent): AddressConsent {
  if (!consent.importId || consent.status !== 'confirmed') return consent
  const decision = importDecision(records, workspace, consent.importId)
  return {
    ...consent,
    status: decision === 'rejected' ? undefined : consent.status,
    // Consent without an `importId` counts as approved.
    importId: decision === 'waiting' ? consent.importId : undefined,
  }
}

export const importDecision = (records: Records, workspace: string, importId: string): ReviewDecision =>
  records.readOrEmpty('imports', recordPath(workspace, 'imports', importId)).review.decision

/** A refusal always wins. */
function mergeConsents(consents: readonly AddressConsent[]): AddressConsent {
  const withStatus = consents.filter(({ status }) => status)
  const decisive =
    withStatus.find(({ status }) => status === 'unsubscribed') ??
    // Next comes consent that does not wait for an operator's approval.
    withStatus.find(({ status, importId }) => status === 'confirmed' && !importId) ??
    withStatus[0]
  return {
    status: decisive?.status,
    importId: decisive?.importId,
    blocked: consents.some(({ blocked }) => blocked) || undefined,
  }
}

/** Commit these writes when a contact is deleted. Only an opt-out and a bounce are kept for the address. */
export function buildConsentDeletionWrites(
  services: Services,
  workspace: string,
  { email }: Conversation,
): Write[] {
  if (!email) return []
  const path = addressConsentPath(workspace, email)
  const { status, blocked } = findAddressConsent(services, workspace, email)
  if (status === 'unsubscribed') return [setRecord(path, { status, blocked })]
  return [blocked ? setRecord(path, { blocked }) : { path, delete: true }]
}

export function buildConsentWrites(
  services: RecordServices,
  consentPath: string,
  status: EmailConsentStatus,
  /** The member who reported the consent. Undefined if the person gave it. */
  attestedBy?: string,
): Write[] {
  const at = new Date(services.clock.now())
  return [
    patchFields(consentPath, { status, importId: undefined }),
    ...findContactsByAddress(services, consentPath).map((contact) => {
      const emailConsent = { status, attestedBy, at, blocked: contact.emailConsent.blocked }
      return patchFields(recordPath(workspaceOf(consentPath), 'conversations', contact.id), { emailConsent })
    }),
  ]
}

export const buildBounceWrites = (services: RecordServices, consentPath: string): Write[] => [
  mergeRecord(consentPath, { blocked: true }),
  ...findContactsByAddress(services, consentPath).map(({ id }) =>
    patchRecord(recordPath(workspaceOf(consentPath), 'conversations', id), [
      { path: ['emailConsent', 'blocked'], value: true },
    ]),
  ),
]

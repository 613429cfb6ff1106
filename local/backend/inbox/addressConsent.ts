import { combineDecisions, type ReviewDecision } from '../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { parseOption } from '../../../shared/stored.ts'
import { hashText } from '../../accounts/tokens.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, patchRecord, type Records, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices, Services } from '../../services.ts'
import { findConversations } from './findConversations.ts'

/**
 * Whether the owner of an address wants e-mails. The record stays when the contacts with the address are deleted, so
 * that an opt-out is not forgotten.
 */
export interface AddressConsent {
  status?: EmailConsentStatus
  /** Ids of the imports that the consent came from, separated by spaces. */
  importId?: string
  /** E-mails to the address bounce. */
  blocked?: boolean
  /**
   * Set if the person entered the address themselves, in a chat (`flow`) or in a form. A member then can't mark the
   * person as having agreed to e-mails (`attestEmailConsent`).
   */
  emailSource?: OwnSource
  /** When a member last deleted a contact with this address. */
  deletedAt?: Date
  /** When the person last seemed to want no e-mails, for example because of a note in an imported file. */
  leftOutAt?: Date
}

const OWN_SOURCES = ['flow', 'form'] as const

type OwnSource = (typeof OWN_SOURCES)[number]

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

const LARGE_WORKSPACE_CONTACTS = 10_000

/** Runs at startup. Building the index of a large workspace during a request would block other requests. */
export function buildAddressIndex({ records }: Pick<Services, 'records'>): void {
  for (const id of records.ids('workspaces')) {
    const workspace = `workspaces/${id}`
    const isLarge = records.ids(collectionPath(workspace, 'conversations')).length > LARGE_WORKSPACE_CONTACTS
    // Any search builds the index.
    if (isLarge) findContactsByAddress({ records }, addressConsentPath(workspace, ''))
  }
}

export interface KnownAddress {
  contacts: Conversation[]
  consent: AddressConsent
}

export function findContactsAndConsent(services: Services, workspace: string, email: string): KnownAddress {
  const consentPath = addressConsentPath(workspace, email)
  const contacts = findContactsByAddress(services, consentPath)
  const storedConsent = services.records.get<AddressConsent>(consentPath) ?? {}
  const consents = [...contacts.map(extractConsent), storedConsent].map((one) =>
    applyImportReview(services.records, workspace, one),
  )
  return { contacts, consent: mergeConsents(consents) }
}

export const findAddressConsent = (services: Services, workspace: string, email: string): AddressConsent =>
  findContactsAndConsent(services, workspace, email).consent

/** Consent that came from imports doesn't count if an operator has rejected all of these imports. */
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
  combineDecisions(
    importId
      .split(' ')
      .map((id) => records.readOrEmpty('imports', recordPath(workspace, 'imports', id)).review.decision),
  )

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
    emailSource: OWN_SOURCES.find((source) => consents.some(({ emailSource }) => emailSource === source)),
  }
}

const extractConsent = ({ emailConsent, emailSource }: Conversation): AddressConsent => ({
  status: emailConsent.status,
  importId: emailConsent.importId,
  blocked: emailConsent.blocked,
  emailSource: parseOption(emailSource, OWN_SOURCES),
})

/**
 * Commit these writes when a contact is deleted or gets another address. They store the contact's consent or opt-out
 * for the address that it had.
 */
export function buildConsentBackupWrites(
  { records }: Pick<Services, 'records'>,
  workspace: string,
  conversation: Conversation,
): Write[] {
  const { email } = conversation
  const consent = extractConsent(conversation)
  if (!email || !Object.values(consent).some(Boolean)) return []
  const path = addressConsentPath(workspace, email)
  // Another contact with this address may have refused. That must stay.
  const hasRefused = records.get<AddressConsent>(path)?.status === 'unsubscribed'
  return [mergeRecord(path, { ...consent, ...(hasRefused && { status: 'unsubscribed' }) })]
}

export function buildConsentWrites(
  services: RecordServices,
  consentPath: string,
  status: EmailConsentStatus,
  /** Set if the status comes from a member (`attestedBy`) or from an import, not from the person. */
  { attestedBy, importId }: { attestedBy?: string; importId?: string } = {},
): Write[] {
  const emailConsent = { status, attestedBy, importId, at: new Date(services.clock.now()) }
  const contacts = findContactsByAddress(services, consentPath)
  // `mayRefuse`: a chat message may have been a refusal. An opt-out settles that question, but consent does so only if
  // it comes from the person.
  const isSettled = status === 'unsubscribed' || (status === 'confirmed' && !attestedBy && !importId)
  return [
    patchRecord(consentPath, [
      { path: ['status'], value: status },
      { path: ['importId'], value: importId },
    ]),
    ...contacts.map((contact) => {
      const { blocked, mayRefuse } = contact.emailConsent
      const unchangedFields = { blocked, mayRefuse: isSettled ? undefined : mayRefuse }
      return patchRecord(recordPath(workspaceOf(consentPath), 'conversations', contact.id), [
        { path: ['emailConsent'], value: { ...emailConsent, ...unchangedFields } },
        ...(status === 'confirmed' ? buildUnconfirmedDataRemoval(contact, contacts) : []),
      ])
    }),
  ]
}

/** The contact without the tags and the name from a sign-up that the person has not confirmed. */
export function omitUnconfirmedData(contact: Conversation): Conversation {
  const { unproven, tags, fields, participant } = contact
  if (!unproven) return contact
  const { first_name: firstName, ...otherFields } = fields
  return {
    ...contact,
    tags: tags.filter((tag) => !unproven.tags.includes(tag)),
    fields: firstName === unproven.name ? otherFields : fields,
    participant: participant.name === unproven.name ? { ...participant, name: undefined } : participant,
  }
}

/**
 * Removes the tags and the name that the contact got from an unconfirmed sign-up. When the person confirms the sign-up,
 * `confirmSignUp` adds them again.
 */
export function buildUnconfirmedDataRemoval(
  contact: Conversation,
  contactsOfAddress: Conversation[] = [],
): { path: string[]; value: unknown }[] {
  if (!contact.unproven) return []
  const { tags, fields, participant } = omitUnconfirmedData(contact)
  // The sign-up may have used another spelling of the address, such as `ida+1@…`. Take the spelling of another contact.
  const confirmedContact = contactsOfAddress.find(({ unproven }) => !unproven)
  return [
    { path: ['unproven'], value: undefined },
    { path: ['tags'], value: tags },
    { path: ['fields', 'first_name'], value: fields.first_name },
    { path: ['participant', 'name'], value: participant.name },
    ...(confirmedContact ? [{ path: ['email'], value: confirmedContact.email }] : []),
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

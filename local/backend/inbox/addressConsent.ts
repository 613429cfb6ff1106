import { jointDecision, type ReviewDecision } from '../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { oneOf } from '../../../shared/stored.ts'
import { hashOf } from '../../accounts/tokens.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, patchRecord, type Records, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices, Services } from '../../services.ts'
import { findConversations } from './findConversations.ts'

/**
 * Consent belongs to an address: what its person was asked and has answered counts for every contact that has it,
 * and outlives them all. The note of it does not tell whose address it is.
 */
export interface AddressNote {
  status?: EmailConsentStatus
  /** The imports that the yes came with, while they wait for the operator: one that is cleared is enough. */
  importId?: string
  /** Mails to it come back. */
  blocked?: boolean
  /** Where its person gave it themselves; nobody else can then say that they agreed. */
  emailSource?: OwnSource
  /** When a member deleted its contact. */
  deletedAt?: Date
  /**
   * When a list told that its person wants no e-mails, when they were deleted, or when they got it after a no to another
   * address. No yes of a list counts that is older.
   */
  leftOutAt?: Date
}

const OWN_SOURCES = ['flow', 'form'] as const

type OwnSource = (typeof OWN_SOURCES)[number]

/** The same for every way to write an address, also for one that only its own mail server understands. */
export const mailboxOf = (email = ''): string => mailboxKey(email) ?? email.trim().toLowerCase()

export const hashOfMailbox = (email: string) => hashOf(mailboxOf(email))

export const notePathOf = (workspace: string, email: string): string =>
  pathIn(workspace, 'addressConsents', hashOfMailbox(email))

/** What the link of a mail stands for that asks an address on behalf of one of its contacts. Nothing is stored there. */
export const askedPath = (notePath: string, conversationId: string): string =>
  `${notePath}/asked/${conversationId}`

/** Finds a contact by the id of its address's note. */
const byMailbox: KeyOf = ({ email }) => (email?.stringValue ? hashOfMailbox(email.stringValue) : undefined)

/** The contacts with the address that a note is for. */
export const contactsOf = (services: Pick<Services, 'records'>, notePath: string): Conversation[] =>
  findConversations(services, workspaceOf(notePath), byMailbox, idInPath(notePath))

/** Beyond that, the first question takes longer than others should wait. */
const MANY_CONTACTS = 10_000

/** Asks it at each start, when nobody waits yet. */
export function indexAddresses({ records }: Pick<Services, 'records'>): void {
  for (const id of records.ids('workspaces')) {
    const workspace = `workspaces/${id}`
    const isLarge = records.ids(collectionIn(workspace, 'conversations')).length > MANY_CONTACTS
    if (isLarge) contactsOf({ records }, notePathOf(workspace, ''))
  }
}

/** What is known of an address: who has it, and how it stands with e-mails. */
export interface KnownAddress {
  contacts: Conversation[]
  consent: AddressNote
}

export function findAddress(services: Services, workspace: string, email: string): KnownAddress {
  const notePath = notePathOf(workspace, email)
  const contacts = contactsOf(services, notePath)
  const note = services.records.get<AddressNote>(notePath) ?? {}
  const notes = [...contacts.map(noteOf), note].map((one) => settled(services.records, workspace, one))
  return { contacts, consent: joined(notes) }
}

/** How it stands for an address. */
export const consentOf = (services: Services, workspace: string, email: string): AddressNote =>
  findAddress(services, workspace, email).consent

/** A yes from an import counts once the operator has cleared that, and is none where they have refused it. */
function settled(records: Records, workspace: string, note: AddressNote): AddressNote {
  if (!note.importId || note.status !== 'confirmed') return note
  const decision = importDecision(records, workspace, note.importId)
  return {
    ...note,
    status: decision === 'rejected' ? undefined : note.status,
    importId: decision === 'waiting' ? note.importId : undefined,
  }
}

/** Somebody may be in several imports, whose ids stand with a blank between them. */
export const importDecision = (records: Records, workspace: string, importId: string): ReviewDecision =>
  jointDecision(
    importId
      .split(' ')
      .map((id) => records.readOrEmpty('imports', pathIn(workspace, 'imports', id)).review.decision),
  )

/** A no counts wherever it is written. */
function joined(notes: readonly AddressNote[]): AddressNote {
  const answers = notes.filter(({ status }) => status)
  const answer =
    answers.find(({ status }) => status === 'unsubscribed') ??
    // Their own yes needs no import's.
    answers.find(({ status, importId }) => status === 'confirmed' && !importId) ??
    answers[0]
  return {
    status: answer?.status,
    importId: answer?.importId,
    blocked: notes.some(({ blocked }) => blocked) || undefined,
    emailSource: OWN_SOURCES.find((source) => notes.some(({ emailSource }) => emailSource === source)),
  }
}

const noteOf = ({ emailConsent, emailSource }: Conversation): AddressNote => ({
  status: emailConsent.status,
  importId: emailConsent.importId,
  blocked: emailConsent.blocked,
  emailSource: oneOf(emailSource, OWN_SOURCES),
})

/** What has to be noted before a contact loses its address. */
export function farewellWrites(
  { records }: Pick<Services, 'records'>,
  workspace: string,
  conversation: Conversation,
): Write[] {
  const { email } = conversation
  const note = noteOf(conversation)
  if (!email || !Object.values(note).some(Boolean)) return []
  const path = notePathOf(workspace, email)
  // A no that another of its contacts has left stays.
  const isRefused = records.get<AddressNote>(path)?.status === 'unsubscribed'
  return [mergeRecord(path, { ...note, ...(isRefused && { status: 'unsubscribed' }) })]
}

/** Notes what has become of an address, for all who have it. That mails to it come back stays known. */
export function consentWrites(
  services: RecordServices,
  notePath: string,
  status: EmailConsentStatus,
  /** The member or the import that says so, where it is not the person's own answer. */
  { attestedBy, importId }: { attestedBy?: string; importId?: string } = {},
): Write[] {
  const emailConsent = { status, attestedBy, importId, at: new Date(services.clock.now()) }
  const contacts = contactsOf(services, notePath)
  // Only their own answer, or a no, settles what they may have meant in a chat.
  const isSettled = status === 'unsubscribed' || (status === 'confirmed' && !attestedBy && !importId)
  return [
    patchRecord(notePath, [
      { path: ['status'], value: status },
      { path: ['importId'], value: importId },
    ]),
    ...contacts.map((contact) => {
      const { blocked, mayRefuse } = contact.emailConsent
      const kept = { blocked, mayRefuse: isSettled ? undefined : mayRefuse }
      return patchRecord(pathIn(workspaceOf(notePath), 'conversations', contact.id), [
        { path: ['emailConsent'], value: { ...emailConsent, ...kept } },
        ...(status === 'confirmed' ? provenChanges(contact, contacts) : []),
      ])
    }),
  ]
}

/** As it is without what came with a sign-up that anybody can have sent. */
export function withoutUnproven(contact: Conversation): Conversation {
  const { unproven, tags, fields, participant } = contact
  if (!unproven) return contact
  const { first_name: firstName, ...others } = fields
  return {
    ...contact,
    tags: tags.filter((tag) => !unproven.tags.includes(tag)),
    fields: firstName === unproven.name ? others : fields,
    participant: participant.name === unproven.name ? { ...participant, name: undefined } : participant,
  }
}

/** What changes in a contact with its person's yes: what an unconfirmed sign-up brought goes. */
export function provenChanges(
  contact: Conversation,
  all: Conversation[] = [],
): { path: string[]; value: unknown }[] {
  if (!contact.unproven) return []
  const { tags, fields, participant } = withoutUnproven(contact)
  // The address may only resemble the one that said yes.
  const known = all.find(({ unproven }) => !unproven)
  return [
    { path: ['unproven'], value: undefined },
    { path: ['tags'], value: tags },
    { path: ['fields', 'first_name'], value: fields.first_name },
    { path: ['participant', 'name'], value: participant.name },
    ...(known ? [{ path: ['email'], value: known.email }] : []),
  ]
}

/** Notes that mails to an address come back, for all who have it. */
export const blockWrites = (services: RecordServices, notePath: string): Write[] => [
  mergeRecord(notePath, { blocked: true }),
  ...contactsOf(services, notePath).map(({ id }) =>
    patchRecord(pathIn(workspaceOf(notePath), 'conversations', id), [
      { path: ['emailConsent', 'blocked'], value: true },
    ]),
  ),
]

import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { oneOf } from '../../../shared/stored.ts'
import { hashOf } from '../../accounts/tokens.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { findConversations } from './findConversations.ts'

/**
 * Consent belongs to an address: what its person was asked and has answered counts for every contact that has it,
 * and outlives them all. The note of it does not tell whose address it is.
 */
export interface AddressNote {
  status?: EmailConsentStatus
  /** Mails to it come back. */
  blocked?: boolean
  /** Where its person gave it themselves; nobody else can then say that they agreed. */
  emailSource?: OwnSource
  /** When a member deleted its contact. */
  deletedAt?: Date
}

const OWN_SOURCES = ['flow', 'form'] as const

type OwnSource = (typeof OWN_SOURCES)[number]

/** The same for every way to write an address, also for one that only its own mail server understands. */
export const mailboxOf = (email = ''): string => mailboxKey(email) ?? email.trim().toLowerCase()

const hashOfMailbox = (email: string) => hashOf(mailboxOf(email))

export const notePathOf = (workspace: string, email: string): string =>
  `${workspace}/addressConsents/${hashOfMailbox(email)}`

/** The contacts with the address that a note is for. */
export function contactsOf(services: Services, notePath: string): Conversation[] {
  const [, wsId, , hash] = notePath.split('/')
  return findConversations(services, `workspaces/${wsId}`, 'email', (one) => hashOfMailbox(one) === hash)
}

/**
 * How it stands for an address; a no counts wherever it is written. Whoever asks for many addresses finds their
 * contacts faster.
 */
export function consentOf(
  services: Services,
  workspace: string,
  email: string,
  contacts = contactsOf(services, notePathOf(workspace, email)),
): AddressNote {
  const notes: AddressNote[] = [
    services.records.get<AddressNote>(notePathOf(workspace, email)) ?? {},
    ...contacts.map(noteOf),
  ]
  const statuses = notes.flatMap(({ status }) => status ?? [])
  return {
    status: statuses.find((status) => status === 'unsubscribed') ?? statuses[0],
    blocked: notes.some(({ blocked }) => blocked) || undefined,
    emailSource: OWN_SOURCES.find((source) => notes.some(({ emailSource }) => emailSource === source)),
  }
}

const noteOf = ({ emailConsent: { status, blocked }, emailSource }: Conversation): AddressNote => ({
  status,
  blocked,
  emailSource: oneOf(emailSource, OWN_SOURCES),
})

/** What has to be noted before a contact loses its address. */
export function farewellWrites(workspace: string, conversation: Conversation): Write[] {
  const { email } = conversation
  const note = noteOf(conversation)
  return email && Object.values(note).some(Boolean)
    ? [mergeRecord(notePathOf(workspace, email), { ...note })]
    : []
}

/** Notes what has become of an address, for all who have it. */
export function consentWrites(
  services: Services,
  notePath: string,
  status: EmailConsentStatus,
  /** The member who says so, where it is not the person's own answer. */
  attestedBy?: string,
): Write[] {
  const emailConsent = { status, attestedBy, at: new Date(services.clock.now()) }
  const [, wsId] = notePath.split('/')
  return [
    mergeRecord(notePath, { status }),
    ...contactsOf(services, notePath).map(({ id }) =>
      mergeRecord(`workspaces/${wsId}/conversations/${id}`, { emailConsent }),
    ),
  ]
}

import { createContactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import {
  incrementRecord,
  mergeRecord,
  patchFields,
  pathPatternOf,
  setRecord,
  workspaceOf,
} from '../../../documents/records.ts'
import type { CommitTrigger } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findContactsByAddress, hashMailbox, importDecision } from '../../inbox/addressConsent.ts'
import {
  buildEnrollmentWrites,
  hasStopTag,
  isVerifiedContact,
  listJoinableSequences,
  type Newcomer,
} from './buildEnrollmentWrites.ts'
import { type Enrollment, enrollmentsPath, type StoredSequence, sequencesPath } from './sequenceRecord.ts'

type FollowingServices = Pick<Services, 'clock' | 'documents' | 'records'>

const CONTACT = pathPatternOf('conversations')

interface ContactChange {
  path: string
  before: Conversation
  after: Conversation
  /** When `before` was stored, in milliseconds. */
  beforeAt: number
}

/** Lets people join or leave automations when their contact records change, for example because of a new tag. */
export const updateEnrollments =
  (services: FollowingServices): CommitTrigger =>
  (changes) => {
    const contacts = changes.filter(({ path }) => CONTACT.test(path))
    const workspaces = new Set(contacts.map(({ path }) => workspaceOf(path)))
    return [...workspaces].flatMap((workspace) => {
      const running = listJoinableSequences(services.records, workspace)
      if (running.length === 0) return []
      const contactChanges = contacts
        .filter(({ path }) => workspaceOf(path) === workspace)
        .map(toContactChange)
      return running.flatMap((sequence) => [
        ...buildAddressMoveWrites(services, workspace, sequence, contactChanges),
        ...buildEnrollmentWrites(
          services,
          workspace,
          sequence,
          findNewcomers(services, workspace, sequence, contactChanges),
        ),
        ...buildLeaverWrites(services, workspace, sequence, contactChanges),
        ...buildHoldEndWrites(services, workspace, sequence, contactChanges),
      ])
    })
  }

const toContactChange = ({ path, before, after }: DocumentChange): ContactChange => ({
  path,
  before: decodeContact(before),
  after: decodeContact(after),
  beforeAt: before ? Date.parse(before.updateTime) : 0,
})

const decodeContact = (document: StoredDocument | undefined): Conversation =>
  normalizeConversation(document && decodeFields(document.fields), '')

/**
 * Finds the people whom this change lets join the automation. To join, a person must have consented to e-mails, and
 * match the trigger, such as a tag.
 */
function findNewcomers(
  services: FollowingServices,
  workspace: string,
  sequence: StoredSequence,
  contactChanges: ContactChange[],
): Newcomer[] {
  const matchesTrigger = buildTriggerFilter(services, workspace, sequence)
  if (!matchesTrigger) return []
  const now = services.clock.now()
  const isMatch = (contact: Conversation, at: number) =>
    isVerifiedContact(contact) &&
    matchesTrigger(contact, at) &&
    !isImportRejected(services, workspace, contact)
  const people = new Map<string, Newcomer>()
  const consentIds = new Set(
    contactChanges.flatMap(({ after: { email } }) => (email ? [hashMailbox(email)] : [])),
  )
  for (const consentId of consentIds) {
    const changesFrom = contactChanges.filter(
      ({ before }) => before.email && hashMailbox(before.email) === consentId,
    )
    const unchangedContacts = listOtherContacts(services, workspace, consentId, contactChanges)
    const changesTo = contactChanges.filter(
      ({ after: { email } }) => email && hashMailbox(email) === consentId,
    )
    const contactsNow = [...changesTo.map(({ after }) => after), ...unchangedContacts]
    // A person may have several contacts, such as one on Instagram and one on Messenger. One that matches is enough.
    const matchingContact = contactsNow.find((contact) => isMatch(contact, now))
    if (!matchingContact) continue
    // People who matched before this change don't join. Whether they did is judged at `comparedAt`, when their contacts
    // last changed or the automation started. Judged at `now`, a contact who has become "cold" since then, by not
    // writing for 30 days, would seem to have matched before.
    const comparedAt = Math.max(
      sequence.startedAt?.getTime() ?? 0,
      ...changesFrom.map(({ beforeAt }) => beforeAt),
      ...unchangedContacts.map((contact) => getLastChange(services, workspace, contact)),
    )
    const before = [...changesFrom.map((change) => change.before), ...unchangedContacts]
    if (before.some((contact) => isMatch(contact, comparedAt))) continue
    const hasNoStopTag = contactsNow.every((contact) => !hasStopTag(contact, sequence.stopTagId))
    if (hasNoStopTag)
      people.set(consentId, { consentId, isImported: Boolean(matchingContact.emailConsent.importId) })
  }
  return [...people.values()]
}

const isImportRejected = (
  { records }: FollowingServices,
  workspace: string,
  { emailConsent }: Conversation,
): boolean =>
  emailConsent.importId !== undefined &&
  importDecision(records, workspace, emailConsent.importId) === 'rejected'

/** Returns undefined if no contact can match, for example because the automation's group was deleted. */
function buildTriggerFilter(
  { records }: FollowingServices,
  workspace: string,
  { id, trigger: { type, tagId, segmentId } }: StoredSequence,
): ((contact: Conversation, at: number) => boolean) | undefined {
  if (type === 'tag' && tagId) return ({ tags }) => tags.includes(tagId)
  // People join through a form or a chat, with `buildConfirmationWrites`. Here, only those with a new address continue.
  if (type === 'form' || type === 'dm') {
    const enrollments = enrollmentsPath(`${sequencesPath(workspace)}/${id}`)
    return ({ email = '' }) =>
      records.get<Enrollment>(`${enrollments}/${hashMailbox(email)}`)?.status === 'moved'
  }
  if (type !== 'segment' || !segmentId) return undefined
  const segment = records.get(recordPath(workspace, 'segments', segmentId))
  // A deleted or unreadable segment matches nobody.
  if (!isContactFilter(segment?.filters)) return undefined
  const timeZone = timeZoneOf(records, workspace)
  return (contact, now) => createContactMatcher(segment?.filters, { now, timeZone })(contact)
}

function buildLeaverWrites(
  services: FollowingServices,
  workspace: string,
  { id, stopTagId }: StoredSequence,
  contactChanges: ContactChange[],
): Write[] {
  const consentIds = new Set<string>()
  for (const { before, after } of contactChanges) {
    const from = before.email && hashMailbox(before.email)
    const to = after.email && hashMailbox(after.email)
    const { status, blocked } = after.emailConsent
    if (to && (status === 'unsubscribed' || blocked || hasStopTag(after, stopTagId))) consentIds.add(to)
    if (from && from !== to && isMailboxAbandoned(services, workspace, from, contactChanges))
      consentIds.add(from)
  }
  return [...consentIds].flatMap((consentId) => {
    const path = `${enrollmentsPath(`${sequencesPath(workspace)}/${id}`)}/${consentId}`
    const { status, hold } = services.records.get<Enrollment>(path) ?? {}
    const sequence = `${sequencesPath(workspace)}/${id}`
    // The automation's screen counts the people in it whenever the automation's record changes. This write makes open
    // screens count again.
    const countWrite = incrementRecord(sequence, [{ path: ['stats', 'left'], by: 1 }])
    // The automation may show that it waits because of people on hold. This person may have been the last of them, so
    // run it again to update that.
    const runAgainWrites = hold ? [patchFields(sequence, { nextAt: new Date(services.clock.now()) })] : []
    return status === 'active' ? [buildDepartureWrite(path), countWrite, ...runAgainWrites] : []
  })
}

/**
 * Whether no other contact has the address any more. Contacts with `isClaim` don't count: somebody typed the address in
 * a chat, and has not confirmed it.
 */
const isMailboxAbandoned = (
  services: FollowingServices,
  workspace: string,
  consentId: string,
  contactChanges: ContactChange[],
) => listOtherContacts(services, workspace, consentId, contactChanges).every(({ isClaim }) => isClaim)

/** Copies a person's progress to their new address, so that they do not get the same e-mails again. */
function buildAddressMoveWrites(
  services: FollowingServices,
  workspace: string,
  { id }: StoredSequence,
  contactChanges: ContactChange[],
): Write[] {
  const enrollmentPath = (consentId: string) =>
    `${enrollmentsPath(`${sequencesPath(workspace)}/${id}`)}/${consentId}`
  return contactChanges.flatMap(({ before, after }) => {
    if (!before.email || !after.email || before.emailConsent.blocked) return []
    const [from, to] = [hashMailbox(before.email), hashMailbox(after.email)]
    const enrollment = services.records.get<Enrollment>(enrollmentPath(from))
    if (from === to || !enrollment || services.records.get(enrollmentPath(to))) return []
    if (!isMailboxAbandoned(services, workspace, from, contactChanges)) return []
    // `moved`: the person gets the next e-mail only after consenting to e-mails at the new address.
    const status = enrollment.status === 'active' ? 'moved' : enrollment.status
    return [setRecord(enrollmentPath(to), { ...enrollment, status })]
  })
}

/**
 * Imported people may be on `hold`, for example until an operator has approved the import. The hold ends once their
 * consent has another source, such as a sign-up form.
 */
function buildHoldEndWrites(
  { records, clock }: FollowingServices,
  workspace: string,
  { id }: StoredSequence,
  contactChanges: ContactChange[],
): Write[] {
  const path = `${sequencesPath(workspace)}/${id}`
  return contactChanges
    .filter(({ before, after }) => before.emailConsent.importId !== after.emailConsent.importId)
    .filter(({ after }) => isVerifiedContact(after))
    .flatMap(({ after }) => {
      const enrollmentPath = `${enrollmentsPath(path)}/${hashMailbox(after.email ?? '')}`
      if (!records.get<Enrollment>(enrollmentPath)?.hold) return []
      // Frees the person from the daily limit for newly imported people.
      const isFree = !after.emailConsent.importId || undefined
      return [
        patchFields(enrollmentPath, { hold: undefined, isFree }),
        patchFields(path, { nextAt: new Date(clock.now()) }),
      ]
    })
}

export const buildDepartureWrite = (path: string): Write => mergeRecord(path, { status: 'left' })

const getLastChange = ({ documents }: FollowingServices, workspace: string, { id }: Conversation): number =>
  Date.parse(documents.get(recordPath(workspace, 'conversations', id))?.updateTime ?? '')

/** The mailbox's contacts, without those that this commit changes. */
const listOtherContacts = (
  services: FollowingServices,
  workspace: string,
  consentId: string,
  contactChanges: ContactChange[],
) =>
  findContactsByAddress(services, recordPath(workspace, 'addressConsents', consentId)).filter(
    ({ id }) => !contactChanges.some(({ path }) => path === recordPath(workspace, 'conversations', id)),
  )

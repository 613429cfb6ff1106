import { DAY_MS } from '../../../../shared/durations.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { sequenceLimits } from '../../../../shared/mail/mailSequences.ts'
import {
  incrementRecord,
  mergeRecord,
  patchFields,
  type Records,
  setRecord,
  workspaceOf,
} from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findContactsByAddress } from '../../inbox/addressConsent.ts'
import {
  byJoinable,
  type Enrollment,
  enrollmentsPath,
  normalizeStoredSequence,
  type StoredSequence,
  sequencesPath,
} from './sequenceRecord.ts'
import { endOfDelay } from './sequenceTimes.ts'

/** `dm`: the person gave the address in a chat. */
type Confirmation = { type: 'form'; formId: string } | { type: 'dm'; conversationId: string }

/**
 * Adds a person who confirms their address to the automations that the form or chat in `confirmation` triggers.
 * `consentPath` is the path of the person's `AddressConsent`. Commit these writes together with the consent.
 */
export function buildConfirmationWrites(
  services: RecordServices,
  consentPath: string,
  confirmation: Confirmation,
): Write[] {
  const workspace = workspaceOf(consentPath)
  const contacts = findContactsByAddress(services, consentPath)
  // `hasStopTag` ignores contacts without a stored consent, so add the new consent here. Contacts with `isClaim` are
  // left out, since a stranger may have typed the address in their chat. The exception is the chat that led to this
  // confirmation.
  const confirmed = contacts
    .filter(
      ({ id, isClaim }) => !isClaim || (confirmation.type === 'dm' && confirmation.conversationId === id),
    )
    .map((contact) => ({
      ...contact,
      emailConsent: { status: 'confirmed' as const },
      isClaim: undefined,
    }))
  const person = { consentId: idInPath(consentPath) }
  return listJoinableSequences(services.records, workspace)
    .filter(({ trigger }) =>
      confirmation.type === 'form'
        ? trigger.type === 'form' && (trigger.formId === 'any' || trigger.formId === confirmation.formId)
        : trigger.type === 'dm',
    )
    .filter(({ stopTagId }) => !confirmed.some((contact) => hasStopTag(contact, stopTagId)))
    .flatMap((sequence) => buildEnrollmentWrites(services, workspace, sequence, [person]))
}

/** An unconfirmed contact may have a stranger's address, so its tags must not start or stop automations. */
export const isVerifiedContact = ({ email, emailConsent, isClaim }: Conversation): boolean =>
  Boolean(email) && emailConsent.status === 'confirmed' && !emailConsent.blocked && !isClaim

export const hasStopTag = (contact: Conversation, stopTagId: string | null): boolean =>
  stopTagId !== null && isVerifiedContact(contact) && contact.tags.includes(stopTagId)

/** Includes paused automations, since people can join them too. */
export const listJoinableSequences = (records: Records, workspace: string): StoredSequence[] =>
  records
    .find(sequencesPath(workspace), byJoinable, 'running')
    .map((stored) => normalizeStoredSequence(stored, stored.id))

export interface Newcomer {
  /** The id of the `AddressConsent` of the person's e-mail address. */
  consentId: string
  isImported?: boolean
}

export function buildEnrollmentWrites(
  { records, clock }: RecordServices,
  workspace: string,
  sequence: StoredSequence,
  people: Newcomer[],
): Write[] {
  const path = `${sequencesPath(workspace)}/${sequence.id}`
  const now = clock.now()
  const [first] = sequence.steps
  const zone = timeZoneOf(records, workspace)
  const dueAt = first ? endOfDelay(first.delay, now, zone) : new Date(now)
  let nextRunAt = dueAt.getTime()
  let joined = 0
  const enrollments = people.flatMap(({ consentId, isImported }) => {
    const enrollmentPath = `${enrollmentsPath(path)}/${consentId}`
    const before = records.get<Enrollment>(enrollmentPath)
    // The status `moved` means that the person's address has changed. They have now consented to e-mails at the new
    // one, so they continue where they were.
    const hasMoved = before?.status === 'moved'
    if (isImported || hasMoved) nextRunAt = now
    if (hasMoved) return mergeRecord(enrollmentPath, { status: 'active' })
    if (!canJoin(sequence, before, now)) return []
    joined++
    const enrollment: Enrollment = {
      status: 'active',
      joinedAt: new Date(now),
      stepId: first?.id,
      passed: [],
      ...(isImported ? { dueAt: new Date(now) } : { since: new Date(now), dueAt }),
    }
    return setRecord(enrollmentPath, { ...enrollment })
  })
  if (enrollments.length === 0) return []
  return [
    ...enrollments,
    incrementRecord(path, [{ path: ['stats', 'enrolled'], by: joined }]),
    patchFields(path, { nextAt: new Date(Math.min(nextRunAt, sequence.nextAt?.getTime() ?? nextRunAt)) }),
  ]
}

function canJoin(
  { kind, allowReenroll }: StoredSequence,
  before: Enrollment | undefined,
  now: number,
): boolean {
  if (!before) return true
  // People who sign up on a form again can get its welcome e-mail again.
  const canRejoin = allowReenroll || kind === 'welcome'
  const canRejoinAt = before.joinedAt.getTime() + sequenceLimits.reenrollAfterDays * DAY_MS
  return before.status !== 'active' && canRejoin && now >= canRejoinAt
}

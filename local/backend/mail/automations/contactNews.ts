import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import {
  addToRecord,
  anyPathOf,
  fieldsWrite,
  mergeRecord,
  setRecord,
  workspaceOf,
} from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { contactsOf, hashOfMailbox, importDecision } from '../../inbox/addressConsent.ts'
import { enrollWrites, isStopped, type Newcomer, runningIn, speaksForMailbox } from './joining.ts'
import { type Enrollment, enrollmentsPath, type StoredSequence, sequencesPath } from './sequenceRecord.ts'

type FollowingServices = Pick<Services, 'clock' | 'documents' | 'records'>

const CONTACT = anyPathOf('conversations')

interface ContactChange {
  path: string
  before: Conversation
  after: Conversation
  /** When `before` was stored, in milliseconds. */
  beforeAt: number
}

/** Adds people to automations, and removes them, when their contacts change. */
export const followContacts =
  (services: FollowingServices): Follower =>
  (changes) => {
    const contacts = changes.filter(({ path }) => CONTACT.test(path))
    const workspaces = new Set(contacts.map(({ path }) => workspaceOf(path)))
    return [...workspaces].flatMap((workspace) => {
      const running = runningIn(services.records, workspace)
      if (running.length === 0) return []
      const news = contacts.filter(({ path }) => workspaceOf(path) === workspace).map(contactChange)
      return running.flatMap((sequence) => [
        ...moverWrites(services, workspace, sequence, news),
        ...enrollWrites(services, workspace, sequence, newcomers(services, workspace, sequence, news)),
        ...leaverWrites(services, workspace, sequence, news),
        ...freedWrites(services, workspace, sequence, news),
      ])
    })
  }

const contactChange = ({ path, before, after }: DocumentChange): ContactChange => ({
  path,
  before: contactIn(before),
  after: contactIn(after),
  beforeAt: before ? Date.parse(before.updateTime) : 0,
})

const contactIn = (document: StoredDocument | undefined): Conversation =>
  normalizeConversation(document && decodeFields(document.fields), '')

/** Finds people who now match an automation and have confirmed their address, in either order. */
function newcomers(
  services: FollowingServices,
  workspace: string,
  sequence: StoredSequence,
  news: ContactChange[],
): Newcomer[] {
  const isMeant = meaningOf(services, workspace, sequence)
  if (!isMeant) return []
  const now = services.clock.now()
  const fits = (contact: Conversation, at: number) =>
    speaksForMailbox(contact) && isMeant(contact, at) && !isRefused(services, workspace, contact)
  const people = new Map<string, Newcomer>()
  const noteIds = new Set(news.flatMap(({ after: { email } }) => (email ? [hashOfMailbox(email)] : [])))
  for (const noteId of noteIds) {
    const own = news.filter(({ before }) => before.email && hashOfMailbox(before.email) === noteId)
    const others = othersOf(services, workspace, noteId, news)
    const changed = news.filter(({ after: { email } }) => email && hashOfMailbox(email) === noteId)
    const all = [...changed.map(({ after }) => after), ...others]
    // A person may have a contact for each channel. One that matches is enough.
    const fitting = all.find((contact) => fits(contact, now))
    if (!fitting) continue
    // People can also start to match a segment because time passes. So compare with the last change of their contacts,
    // or with the start of the automation if that was later.
    const lastSeen = Math.max(
      sequence.startedAt?.getTime() ?? 0,
      ...own.map(({ beforeAt }) => beforeAt),
      ...others.map((contact) => lastChange(services, workspace, contact)),
    )
    const before = [...own.map((change) => change.before), ...others]
    if (before.some((contact) => fits(contact, lastSeen))) continue
    const isStaying = all.every((contact) => !isStopped(contact, sequence.stopTagId))
    if (isStaying) people.set(noteId, { noteId, isImported: Boolean(fitting.emailConsent.importId) })
  }
  return [...people.values()]
}

/** Whether the operator has rejected the import that the consent came with. */
const isRefused = (
  { records }: FollowingServices,
  workspace: string,
  { emailConsent }: Conversation,
): boolean =>
  emailConsent.importId !== undefined &&
  importDecision(records, workspace, emailConsent.importId) === 'rejected'

/** Builds the check for the contacts that an automation is for. Undefined if changes of a contact do not start it. */
function meaningOf(
  { records }: FollowingServices,
  workspace: string,
  { trigger: { type, tagId, segmentId } }: StoredSequence,
): ((contact: Conversation, at: number) => boolean) | undefined {
  if (type === 'tag' && tagId) return ({ tags }) => tags.includes(tagId)
  if (type !== 'segment' || !segmentId) return undefined
  const segment = records.get(pathIn(workspace, 'segments', segmentId))
  // A deleted or unreadable segment matches nobody, and not everybody.
  if (!isContactFilter(segment?.filters)) return undefined
  const timeZone = zoneIn(records, workspace)
  return (contact, now) => contactMatcher(segment?.filters, { now, timeZone })(contact)
}

/** Removes people who unsubscribe, are deleted, get another address or get the stop tag. */
function leaverWrites(
  services: FollowingServices,
  workspace: string,
  { id, stopTagId }: StoredSequence,
  news: ContactChange[],
): Write[] {
  const noteIds = new Set<string>()
  for (const { before, after } of news) {
    const from = before.email && hashOfMailbox(before.email)
    const to = after.email && hashOfMailbox(after.email)
    const { status, blocked } = after.emailConsent
    if (to && (status === 'unsubscribed' || blocked || isStopped(after, stopTagId))) noteIds.add(to)
    if (from && from !== to && isLeft(services, workspace, from, news)) noteIds.add(from)
  }
  return [...noteIds].flatMap((noteId) => {
    const path = `${enrollmentsPath(`${sequencesPath(workspace)}/${id}`)}/${noteId}`
    const { status, hold } = services.records.get<Enrollment>(path) ?? {}
    // This changes the automation's record, so that open editors count the people in it again.
    const sequence = `${sequencesPath(workspace)}/${id}`
    const counted = addToRecord(sequence, [{ path: ['stats', 'left'], by: 1 }])
    // Run the automation again, because this person may have been the last one on hold.
    const look = hold ? [fieldsWrite(sequence, { nextAt: new Date(services.clock.now()) })] : []
    return status === 'active' ? [leaveWrite(path), counted, ...look] : []
  })
}

/** Whether a mailbox has no contact left, except for those that only typed its address in a chat. */
const isLeft = (services: FollowingServices, workspace: string, noteId: string, news: ContactChange[]) =>
  othersOf(services, workspace, noteId, news).every(({ isClaim }) => isClaim)

/**
 * Moves a person's progress to their new address, so that they do not get the same e-mails again. Not if the old
 * address bounced.
 */
function moverWrites(
  services: FollowingServices,
  workspace: string,
  { id }: StoredSequence,
  news: ContactChange[],
): Write[] {
  const placeOf = (noteId: string) => `${enrollmentsPath(`${sequencesPath(workspace)}/${id}`)}/${noteId}`
  return news.flatMap(({ before, after }) => {
    if (!before.email || !after.email || before.emailConsent.blocked) return []
    const [from, to] = [hashOfMailbox(before.email), hashOfMailbox(after.email)]
    const enrollment = services.records.get<Enrollment>(placeOf(from))
    if (from === to || !enrollment || services.records.get(placeOf(to))) return []
    if (!isLeft(services, workspace, from, news)) return []
    const status = enrollment.status === 'active' ? 'moved' : enrollment.status
    return [setRecord(placeOf(to), { ...enrollment, status })]
  })
}

/** Continues with people who were on hold because of an import, once their consent no longer depends on it. */
function freedWrites(
  { records, clock }: FollowingServices,
  workspace: string,
  { id }: StoredSequence,
  news: ContactChange[],
): Write[] {
  const path = `${sequencesPath(workspace)}/${id}`
  return news
    .filter(({ before, after }) => before.emailConsent.importId !== after.emailConsent.importId)
    .filter(({ after }) => speaksForMailbox(after))
    .flatMap(({ after }) => {
      const place = `${enrollmentsPath(path)}/${hashOfMailbox(after.email ?? '')}`
      if (!records.get<Enrollment>(place)?.hold) return []
      const isFree = !after.emailConsent.importId || undefined
      return [
        fieldsWrite(place, { hold: undefined, isFree }),
        fieldsWrite(path, { nextAt: new Date(clock.now()) }),
      ]
    })
}

export const leaveWrite = (path: string): Write => mergeRecord(path, { status: 'left' })

const lastChange = ({ documents }: FollowingServices, workspace: string, { id }: Conversation): number =>
  Date.parse(documents.get(pathIn(workspace, 'conversations', id))?.updateTime ?? '')

/** The contacts of a mailbox that this commit does not change. */
const othersOf = (services: FollowingServices, workspace: string, noteId: string, news: ContactChange[]) =>
  contactsOf(services, pathIn(workspace, 'addressConsents', noteId)).filter(
    ({ id }) => !news.some(({ path }) => path === pathIn(workspace, 'conversations', id)),
  )

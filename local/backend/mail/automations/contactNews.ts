import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { contactsOf, hashOfMailbox } from '../../inbox/addressConsent.ts'
import { zoneIn } from '../sending/sendingStanding.ts'
import { enrollWrites, type Newcomer, runningIn } from './joining.ts'
import { type Enrollment, enrollmentsPath, type StoredSequence, sequencesPath } from './sequenceRecord.ts'

const CONTACT = /^workspaces\/[^/]+\/conversations\/[^/]+$/

interface ContactChange {
  path: string
  before: Conversation
  after: Conversation
  /** When the contact was last as it was before. */
  beforeAt: number
}

/** Lets people join automations, and leave them, by what changes in their contacts. */
export const followContacts =
  (services: RecordServices): Follower =>
  (changes) => {
    const contacts = changes.filter(({ path }) => CONTACT.test(path))
    const workspaces = new Set(contacts.map(({ path }) => workspaceOf(path)))
    return [...workspaces].flatMap((workspace) => {
      const running = runningIn(services.records, workspace)
      if (running.length === 0) return []
      const news = contacts.filter(({ path }) => workspaceOf(path) === workspace).map(contactChange)
      return running.flatMap((sequence) => [
        ...enrollWrites(services, workspace, sequence, newcomers(services, workspace, sequence, news)),
        ...leaverWrites(services, workspace, sequence, news),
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

/** Who fits an automation from now on, and has said yes to e-mails, in whichever order. */
function newcomers(
  services: RecordServices,
  workspace: string,
  sequence: StoredSequence,
  news: ContactChange[],
): Newcomer[] {
  const isMeant = meaningOf(services, workspace, sequence)
  if (!isMeant) return []
  const now = services.clock.now()
  const people = new Map<string, Newcomer>()
  for (const { before, after, beforeAt } of news) {
    if (!saysYes(after) || !isMeant(after, now)) continue
    // Time changes who belongs to a group too. That is noticed now, but not for whoever did when it was started.
    const lastSeen = Math.max(beforeAt, sequence.startedAt?.getTime() ?? 0)
    if (saysYes(before) && isMeant(before, lastSeen)) continue
    const mailbox = hashOfMailbox(after.email ?? '')
    people.set(mailbox, { mailbox, isImported: Boolean(after.emailConsent.importId) })
  }
  return [...people.values()]
}

const saysYes = ({ email, emailConsent: { status, blocked } }: Conversation): boolean =>
  Boolean(email) && status === 'confirmed' && !blocked

/** Which contacts an automation is for; undefined where no change of a contact lets anybody join. */
function meaningOf(
  { records }: RecordServices,
  workspace: string,
  { trigger: { type, tagId, segmentId } }: StoredSequence,
): ((contact: Conversation, at: number) => boolean) | undefined {
  if (type === 'tag' && tagId) return ({ tags }) => tags.includes(tagId)
  if (type !== 'segment' || !segmentId) return undefined
  const segment = records.get(`${workspace}/segments/${segmentId}`)
  // A deleted group, or one that can't be read, is nobody, and not everybody.
  if (!isContactFilter(segment?.filters)) return undefined
  const timeZone = zoneIn(records, workspace)
  return (contact, now) => contactMatcher(segment?.filters, { now, timeZone })(contact)
}

/** Whoever says no, is deleted, has moved to another address or gets the tag that ends it. */
function leaverWrites(
  services: RecordServices,
  workspace: string,
  { id, stopTagId }: StoredSequence,
  news: ContactChange[],
): Write[] {
  const mailboxes = new Set<string>()
  for (const { before, after } of news) {
    const from = before.email && hashOfMailbox(before.email)
    const to = after.email && hashOfMailbox(after.email)
    const { status, blocked } = after.emailConsent
    if (to && (status === 'unsubscribed' || blocked || isStopped(after, stopTagId))) mailboxes.add(to)
    if (from && from !== to && !hasOthers(services, workspace, from, news)) mailboxes.add(from)
  }
  return [...mailboxes].flatMap((mailbox) => {
    const path = `${enrollmentsPath(`${sequencesPath(workspace)}/${id}`)}/${mailbox}`
    const isActive = services.records.get<Enrollment>(path)?.status === 'active'
    return isActive ? [leaveWrite(path)] : []
  })
}

/** A contact that has not said yes may be somebody else's, who only typed the address. */
export const isStopped = (contact: Conversation, stopTagId: string | null): boolean =>
  stopTagId !== null && saysYes(contact) && contact.tags.includes(stopTagId)

export const leaveWrite = (path: string): Write => mergeRecord(path, { status: 'left' })

/** Whether a mailbox keeps a contact that does not change now. */
const hasOthers = (services: RecordServices, workspace: string, mailbox: string, news: ContactChange[]) =>
  contactsOf(services, `${workspace}/addressConsents/${mailbox}`).some(
    ({ id }) => !news.some(({ path }) => path === `${workspace}/conversations/${id}`),
  )

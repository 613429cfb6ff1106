/*
 * Watches commits for contact changes that matter to Mailchimp, and queues them as one news record
 * per contact. followContacts picks the changes with isNews and turns each into a record with
 * newsWrite, and mailchimpJob calls sendNews once a record is due. Each further change moves the
 * due time to a second from then, so a burst of saves ends in one sync.
 */
import { isDeepStrictEqual } from 'node:util'
import { isMailchimpRun } from '../../../../shared/apps/mailchimp.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { timeOf } from '../../../../shared/stored.ts'
import type { Job } from '../../../background.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { anyPathOf, setRecord, workspaceOf } from '../../../documents/records.ts'
import { type Follower, idInPath } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { mailboxOf } from '../../inbox/addressConsent.ts'
import { settingsOf } from './connection.ts'
import { sendNews } from './sending.ts'
import { newsOf, waitingNews } from './waitingNews.ts'
import { wantedContacts } from './wantedContacts.ts'

const CONTACT = anyPathOf('conversations')
const IMPORT = anyPathOf('imports')

/** Debounces the sync, since members often save several changes in a row. */
const PAUSE_MS = 1000

/** Queues new and changed contacts for the sync to Mailchimp. */
export const followContacts =
  (services: RecordServices): Follower =>
  (changes) =>
    bringsFromMailchimp(changes)
      ? []
      : changes.filter((change) => isNews(services, change)).map((change) => newsWrite(services, change))

export const mailchimpJob = (services: Services): Job => ({
  path: anyPathOf('mailchimpNews'),
  oneByOne: true,
  // A record without a readable time counts as due already, so it can't get stuck in the queue.
  dueAt: ({ at }) => timeOf(at)?.getTime() ?? 0,
  run: (path) => sendNews(services, workspaceOf(path)),
})

/** Contacts that come from Mailchimp must not be sent back. An import updates its own record in the same commit. */
const bringsFromMailchimp = (changes: DocumentChange[]) =>
  changes.some(({ path, after }) => after && IMPORT.test(path) && isMailchimpRun(decodeFields(after.fields)))

/**
 * Compares what Mailchimp would be shown before and after the change, so edits to other parts of a
 * contact queue nothing.
 */
function isNews(services: RecordServices, { path, before, after }: DocumentChange): boolean {
  if (!after?.fields.email || !CONTACT.test(path)) return false
  const workspace = workspaceOf(path)
  const settings = settingsOf(services, workspace)
  if (!settings.audienceId) return false
  const isWanted = wantedContacts(services, workspace, settings)
  // Name, fields and tags count only for wanted contacts. If a contact becomes wanted, the object
  // gains these keys, which is news even if their values are unchanged.
  const shownOf = (document: StoredDocument | undefined) => {
    const contact = contactIn(document)
    const { email, emailConsent, participant, fields, tags } = contact
    const saysNo = emailConsent.status === 'unsubscribed'
    return email && { email, saysNo, ...(isWanted(contact) && { name: participant.name, fields, tags }) }
  }
  return !isDeepStrictEqual(shownOf(before), shownOf(after))
}

const contactIn = (document: StoredDocument | undefined): Conversation =>
  normalizeConversation(document && decodeFields(document.fields), '')

/**
 * The new record replaces the waiting one, so former addresses and removed tags that haven't been
 * sent yet must be carried over.
 */
function newsWrite(services: RecordServices, { path, before, after }: DocumentChange): Write {
  const newsPath = `${newsOf(workspaceOf(path))}/${idInPath(path)}`
  const waiting = waitingNews(services, newsPath)
  const [old, contact] = [contactIn(before), contactIn(after)]
  const hasMoved = old.email && mailboxOf(old.email) !== mailboxOf(contact.email)
  // With waiting tags `a`, old tags `b` and `c`, and current tags `a` and `c`, only `b` is still
  // listed as removed.
  return setRecord(newsPath, {
    addresses: [...waiting.addresses, ...(hasMoved ? [old.email] : [])],
    tags: [...waiting.tags, ...old.tags].filter((tag) => !contact.tags.includes(tag)),
    at: new Date(services.clock.now() + PAUSE_MS),
  })
}

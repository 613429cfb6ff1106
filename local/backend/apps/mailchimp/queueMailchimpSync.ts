/*
 * Notices committed contact changes that matter to Mailchimp and returns a queue write for each; a
 * job sends them once they are due. A contact has one queue document, named by its id, so changes
 * in quick succession are gathered there: former addresses and removed tags add up while the due
 * time moves on.
 */
import { isDeepStrictEqual } from 'node:util'
import { isMailchimpImport } from '../../../../shared/apps/mailchimp.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { parseDate } from '../../../../shared/stored.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { pathPatternOf, setRecord, workspaceOf } from '../../../documents/records.ts'
import { type CommitTrigger, idInPath } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Job } from '../../../Scheduler.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { normalizeMailbox } from '../../inbox/addressConsent.ts'
import { settingsOf } from './connection.ts'
import { createContactFilter } from './createContactFilter.ts'
import { sendQueuedContacts } from './sending.ts'
import { readFormerDetails, syncQueuePath } from './syncQueue.ts'

const CONTACT = pathPatternOf('conversations')
const IMPORT = pathPatternOf('imports')

/**
 * Counted from the latest change: changes at 0 and 600 ms make the entry due at 1600 ms.
 */
const DEBOUNCE_MS = 1000

export const queueMailchimpSync =
  (services: RecordServices): CommitTrigger =>
  (changes) =>
    includesMailchimpImport(changes)
      ? []
      : changes
          .filter((change) => needsSync(services, change))
          .map((change) => buildQueueWrite(services, change))

export const mailchimpJob = (services: Services): Job => ({
  path: pathPatternOf('mailchimpNews'),
  // An entry without a readable date is due at once.
  dueAt: ({ at }) => parseDate(at)?.getTime() ?? 0,
  async run(path) {
    // Hands over the whole workspace, not just the entry that was due.
    sendQueuedContacts(services, workspaceOf(path))
  },
})

/**
 * Contacts that were just imported from Mailchimp must not be sent back to it. They are in the same commit as the
 * import's record.
 */
const includesMailchimpImport = (changes: DocumentChange[]) =>
  changes.some(
    ({ path, after }) => after && IMPORT.test(path) && isMailchimpImport(decodeFields(after.fields)),
  )

function needsSync(services: RecordServices, { path, before, after }: DocumentChange): boolean {
  // Deleted contacts and contacts without an address are not queued here.
  if (!after?.fields.email || !CONTACT.test(path)) return false
  const workspace = workspaceOf(path)
  const settings = settingsOf(services, workspace)
  if (!settings.audienceId) return false
  const shouldSend = createContactFilter(services, workspace, settings)
  // Reduces a contact to what matters for sending. If the filter excludes it, only the address and
  // the unsubscription count, so a new name goes unnoticed, but entering or leaving the chosen
  // group is a change. A change to an unselected field, such as unread, compares as equal.
  const selectSyncedFields = (document: StoredDocument | undefined) => {
    const contact = readContact(document)
    const { email, emailConsent, participant, fields, tags } = contact
    const isUnsubscribed = emailConsent.status === 'unsubscribed'
    return (
      email && { email, isUnsubscribed, ...(shouldSend(contact) && { name: participant.name, fields, tags }) }
    )
  }
  return !isDeepStrictEqual(selectSyncedFields(before), selectSyncedFields(after))
}

const readContact = (document: StoredDocument | undefined): Conversation =>
  normalizeConversation(document && decodeFields(document.fields), '')

function buildQueueWrite(services: RecordServices, { path, before, after }: DocumentChange): Write {
  const queuePath = `${syncQueuePath(workspaceOf(path))}/${idInPath(path)}`
  // The write below replaces the queue document, so details that haven't been sent yet must be
  // carried over.
  const queued = readFormerDetails(services, queuePath)
  const [old, contact] = [readContact(before), readContact(after)]
  // A first address or another spelling of the same mailbox is no new address. If a contact goes
  // from A to B and then to C before sending, the queue holds A and B. A removed tag that has been
  // added again drops out of the queued tags in the same way.
  const hasNewAddress = old.email && normalizeMailbox(old.email) !== normalizeMailbox(contact.email)
  return setRecord(queuePath, {
    addresses: [...queued.addresses, ...(hasNewAddress ? [old.email] : [])],
    tags: [...queued.tags, ...old.tags].filter((tag) => !contact.tags.includes(tag)),
    at: new Date(services.clock.now() + DEBOUNCE_MS),
  })
}

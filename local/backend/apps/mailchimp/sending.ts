/*
 * Sends a workspace's contacts to Mailchimp, either all at once when an editor asks for it or from
 * the queue of contacts that have changed. Both ways go through one `ContactSender` from
 * `openSender` and store their outcome on the integration's record with `saveSyncStatus`. A
 * `MailchimpRefusal` is an expected outcome, whose message is kept as `lastError`, while other
 * errors are thrown on. A queue record is removed only after its contact has been handled, so a
 * refusal halfway loses nothing.
 */
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { DAY_MS } from '../../../../shared/durations.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import type { RecordData } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { mainLanguageOf } from '../../../language.ts'
import { MailchimpRefusal } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { type OperationsOf, refuse, refuseWith, requireEditor } from '../../call.ts'
import { normalizeMailbox } from '../../inbox/addressConsent.ts'
import { REFUSALS } from '../refusals.ts'
import { findAccount, integrationPathOf, requireSegment, settingsOf } from './connection.ts'
import { ContactSender } from './contactSender.ts'
import { readFormerDetails, syncQueuePath } from './syncQueue.ts'

/**
 * 600,000 ms are 10 minutes.
 */
const RETRY_DELAY_MS = 600_000

export const sending = {
  syncMailchimpNow(call) {
    const { workspace } = requireEditor(call)
    const { audienceId, segmentId } = settingsOf(call, workspace)
    // These checks come before the `try`, so their refusals are not stored as `lastError`.
    if (!audienceId) refuseWith(call, REFUSALS, 'noList')
    if (segmentId) requireSegment(call, workspace, segmentId)
    try {
      const synced = sendEveryone(call, workspace, openSender(call, workspace))
      const lastSyncAt = new Date(call.clock.now())
      saveSyncStatus(call, workspace, { lastSyncAt, lastSync: { synced }, lastError: null })
      return { synced }
    } catch (error) {
      if (!(error instanceof MailchimpRefusal)) throw error
      // Must come before `refuse`, which throws. `lastSyncAt` and `lastSync` are left out, so they
      // still tell of the last sync that succeeded.
      saveSyncStatus(call, workspace, { lastError: error.message })
      refuse(error.message)
    }
  },
} satisfies Partial<OperationsOf<AppOperations>>

function sendEveryone(services: Services, workspace: string, sender: ContactSender): number {
  const seenMailboxes = new Set<string>()
  let sent = 0
  for (const { fields } of services.documents.collection(collectionPath(workspace, 'conversations'))) {
    const email = fields.email?.stringValue
    // Two conversations with the same mailbox are sent once and count as one. The first one in the
    // collection decides how the address is spelled.
    if (!email || seenMailboxes.has(normalizeMailbox(email))) continue
    seenMailboxes.add(normalizeMailbox(email))
    if (sender.send(email)) sent++
  }
  return sent
}

export function sendQueuedContacts(services: Services, workspace: string): void {
  const { records, documents, clock } = services
  // A function, because the `catch` below needs the queue as it is by then. `Array.from` takes the
  // paths up front, so records can be removed during the loops.
  const listQueuedPaths = () => Array.from(documents.collection(syncQueuePath(workspace)), ({ path }) => path)
  const { connected } = settingsOf(services, workspace)
  if (!connected) {
    for (const path of listQueuedPaths()) records.remove(path)
    return
  }
  try {
    const sender = openSender(services, workspace)
    for (const path of listQueuedPaths()) syncContact(services, workspace, sender, path)
    // Writes only if there is an old error to clear, not on every run.
    if (settingsOf(services, workspace).lastError) saveSyncStatus(services, workspace, { lastError: null })
  } catch (error) {
    if (!(error instanceof MailchimpRefusal)) throw error
    const at = new Date(clock.now() + RETRY_DELAY_MS)
    // The refusal has ended the loop. If the third of five contacts is refused and the first two
    // have been removed, the other three wait ten minutes.
    for (const path of listQueuedPaths()) records.merge(path, { at })
    saveSyncStatus(services, workspace, { lastError: error.message })
  }
}

function syncContact(services: Services, workspace: string, sender: ContactSender, path: string): void {
  const { records, clock } = services
  const former = readFormerDetails(services, path)
  const contact = records.readIn(workspace, 'conversations', idInPath(path))
  if (!contact) sender.removeFromLists(former.addresses)
  else if (contact.email && settingsOf(services, workspace).audienceId) {
    // `isClaim`: the new address was typed in a chat. The list member keeps the old one until the new one is confirmed,
    // which queues the contact again at once.
    const isUnsubscribed = contact.emailConsent.status === 'unsubscribed'
    // Without a former address there is no list member to protect, so such a contact takes the
    // normal way below.
    if (contact.isClaim && !isUnsubscribed && former.addresses.length > 0) {
      sender.send(contact.email)
      // Returns without removing the record, because it holds the old addresses that are needed
      // after the confirmation.
      records.merge(path, { at: new Date(clock.now() + DAY_MS) })
      return
    }
    sender.send(contact.email, former)
  }
  // Comes last, so that a contact whose sending throws stays queued. Contacts without an address,
  // or without a chosen list, leave the queue unsent.
  records.remove(path)
}

function openSender(services: Services, workspace: string): ContactSender {
  const account = findAccount(services, workspace)
  if (!account) {
    // Thrown as a `MailchimpRefusal` so that both callers store it like an answer from Mailchimp.
    // The text is in the workspace's main language.
    throw new MailchimpRefusal(REFUSALS[mainLanguageOf(services.records, workspace)].connectMailchimp)
  }
  return new ContactSender(services, { workspace, account, settings: settingsOf(services, workspace) })
}

function saveSyncStatus(services: Services, workspace: string, fields: RecordData): void {
  // The settings are read again here, so no status is written for an integration that is not
  // connected.
  if (settingsOf(services, workspace).connected) services.records.merge(integrationPathOf(workspace), fields)
}

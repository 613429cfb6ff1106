import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import type { RecordData } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { languageOf } from '../../../language.ts'
import { pauses } from '../../../pauses.ts'
import { MailchimpRefusal } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { type OperationsOf, refuse, refuseWith, requireEditor } from '../../call.ts'
import { mailboxOf } from '../../inbox/addressConsent.ts'
import { inTurn } from '../../inbox/contactImport/inTurn.ts'
import { REFUSALS } from '../refusals.ts'
import { accountOf, integrationPathOf, requireSegment, settingsOf } from './connection.ts'
import { ContactSender } from './contactSender.ts'
import { newsOf, waitingNews } from './waitingNews.ts'

const AFTER_REFUSAL_MS = 600_000

export const sending = {
  async syncMailchimpNow(call) {
    const { workspace } = requireEditor(call)
    const { audienceId, segmentId } = settingsOf(call, workspace)
    if (!audienceId) refuseWith(call, REFUSALS, 'noList')
    if (segmentId) requireSegment(call, workspace, segmentId)
    try {
      const synced = await withSender(call, workspace, (sender) => sendEveryone(call, workspace, sender))
      const lastSyncAt = new Date(call.clock.now())
      report(call, workspace, { lastSyncAt, lastSync: { synced }, lastError: null })
      return { synced }
    } catch (error) {
      if (!(error instanceof MailchimpRefusal)) throw error
      report(call, workspace, { lastError: error.message })
      refuse(error.message)
    }
  },
} satisfies Partial<OperationsOf<AppOperations>>

async function sendEveryone(services: Services, workspace: string, sender: ContactSender): Promise<number> {
  const boxes = new Set<string>()
  const pause = pauses()
  let sent = 0
  for (const { fields } of services.documents.collection(collectionIn(workspace, 'conversations'))) {
    await pause()
    const email = fields.email?.stringValue
    if (!email || boxes.has(mailboxOf(email))) continue
    boxes.add(mailboxOf(email))
    if (sender.send(email)) sent++
  }
  return sent
}

/** Sends all queued contacts to Mailchimp. If Mailchimp refuses them, they stay in the queue for a later retry. */
export async function sendNews(services: Services, workspace: string): Promise<void> {
  const { records, documents, clock } = services
  const waiting = () => Array.from(documents.collection(newsOf(workspace)), ({ path }) => path)
  const pause = pauses()
  const { connected } = settingsOf(services, workspace)
  if (!connected) {
    for (const path of waiting()) {
      await pause()
      records.remove(path)
    }
    return
  }
  try {
    await withSender(services, workspace, async (sender) => {
      for (const path of waiting()) {
        await pause()
        tellOf(services, workspace, sender, path)
      }
    })
    if (settingsOf(services, workspace).lastError) report(services, workspace, { lastError: null })
  } catch (error) {
    if (!(error instanceof MailchimpRefusal)) throw error
    const at = new Date(clock.now() + AFTER_REFUSAL_MS)
    for (const path of waiting()) {
      await pause()
      if (records.get(path)) records.merge(path, { at })
    }
    report(services, workspace, { lastError: error.message })
  }
}

function tellOf(services: Services, workspace: string, sender: ContactSender, path: string): void {
  const { records } = services
  const former = waitingNews(services, path)
  const contact = records.readIn(workspace, 'conversations', idInPath(path))
  if (!contact) sender.forget(former.addresses)
  else if (contact.email && settingsOf(services, workspace).audienceId) sender.send(contact.email, former)
  records.remove(path)
}

/** Only one sync runs at a time in a workspace, because each starts with the current members of the lists. */
const withSender = <Result>(
  services: Services,
  workspace: string,
  work: (sender: ContactSender) => Promise<Result>,
): Promise<Result> =>
  inTurn(workspace, async () => {
    const account = accountOf(services, workspace)
    if (!account) {
      throw new MailchimpRefusal(REFUSALS[languageOf(services.records, workspace)].connectMailchimp)
    }
    const settings = settingsOf(services, workspace)
    return work(new ContactSender(services, { workspace, account, settings }))
  })

/** Does nothing if the account has been disconnected or the workspace deleted meanwhile. */
function report(services: Services, workspace: string, news: RecordData): void {
  if (settingsOf(services, workspace).connected) services.records.merge(integrationPathOf(workspace), news)
}

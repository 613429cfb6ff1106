import { SAMPLE_SIZE } from '../../../../shared/mail/campaign.ts'
import { collectMergeTags } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, patchFields, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { AddressBook } from './addressBook.ts'
import { buildSenderSnapshot } from './buildSenderSnapshot.ts'
import type { StoredCampaign } from './campaignRecord.ts'
import { buildSamplePassedWrites, isWellReceived, needsSample, SAMPLE_WAIT_MS } from './firstCampaign.ts'
import { getMergeTagValues } from './getMergeTagValues.ts'
import { buildSentTodayWrites, daysLater, getDailyLimit } from './sendingState.ts'
import { mailIdOf, mailsPath, mailVersionPath, type SenderSnapshot, type SentMail } from './sentRecords.ts'
import { failCampaign, pauseCampaignFor } from './stopCampaign.ts'
import { buildTallyWrite, hoursBetween } from './tally.ts'

export const PORTION_SIZE = 125

/**
 * Sends a campaign's next e-mails. Each is stored in the same commit that removes its recipient from the waiting list,
 * so nobody gets it twice. Returns false if the campaign has ended, is paused or has to wait.
 */
export function sendPortion(services: Services, path: string, campaign: StoredCampaign): boolean {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  const { startedAt, counts, prep, send } = campaign
  const now = clock.now()
  if (send.waiting?.reason === 'sample') return judgeSample(services, path, campaign)

  const [next] = documents.collection(collectionPath(path, 'campaigns/waiting'))
  if (!next) return finishCampaign(services, path, campaign)
  const portionSize = needsSample(records, workspace, prep.mailable)
    ? SAMPLE_SIZE - counts.total
    : PORTION_SIZE
  if (portionSize <= 0) {
    const until = new Date(now + SAMPLE_WAIT_MS)
    records.commit([patchFields(path, { send: { waiting: { reason: 'sample', until } } })])
    return false
  }
  const consentIds = next.fields.mailboxes?.stringValue?.split(' ') ?? []
  const { left } = getDailyLimit(services, workspace)
  if (left === 0) {
    const until = daysLater(now, timeZoneOf(records, workspace), 1)
    records.commit([patchFields(path, { send: { waiting: { reason: 'ws_daily', until } } })])
    return false
  }

  const maxMails = Math.min(left, portionSize)
  const tags = collectMergeTags(normalizeMail(campaign.content)).map(({ tag }) => tag)
  const addressBook = new AddressBook(services, workspace)
  const mails = new Map<string, SentMail>()
  // The sender may have changed since the campaign began. If so, each e-mail stores the new one.
  const { from } = buildSenderSnapshot(records, workspace)
  const hasNewSender = from !== records.get<SenderSnapshot>(mailVersionPath(path))?.from
  let handledCount = 0
  for (const consentId of consentIds) {
    if (mails.size === maxMails) break
    // Check each person again, because they may have unsubscribed, been deleted or changed their address.
    const person = addressBook.find(consentId)
    const id = person && mailIdOf(services, path, person.email)
    const canSend = person && !person.barrier && !records.get(`${mailsPath(path)}/${id}`)
    handledCount++
    if (!canSend || !id) continue
    mails.set(id, {
      to: person.email,
      contact: getMergeTagValues(person, tags),
      at: new Date(now),
      from: hasNewSender ? from : undefined,
    })
  }
  const sent = mails.size
  records.commit([
    ...Array.from(mails, ([id, mail]) => setRecord(`${mailsPath(path)}/${id}`, { ...mail })),
    buildPortionWrite(next.path, consentIds.slice(handledCount)),
    ...(sent > 0
      ? [
          incrementRecord(path, [
            { path: ['counts', 'total'], by: sent },
            { path: ['counts', 'delivered'], by: sent },
          ]),
          buildTallyWrite(path, hoursBetween(startedAt, now), { delivered: sent }),
          ...buildSentTodayWrites(services, workspace, sent),
        ]
      : []),
    patchFields(path, { send: undefined }),
  ])
  return true
}

/** The recipients are stored as one string, because an array takes much more memory. */
export const buildPortionWrite = (path: string, consentIds: string[]): Write =>
  consentIds.length > 0 ? setRecord(path, { mailboxes: consentIds.join(' ') }) : { path, delete: true }

/** Goes on with the campaign, or pauses it if its first e-mails had too many bounces or complaints. */
function judgeSample(services: Services, path: string, { counts }: StoredCampaign): boolean {
  const hasPassed = isWellReceived(counts)
  if (hasPassed) services.records.commit(buildSamplePassedWrites(path))
  else pauseCampaignFor(services, path, 'sample_failed')
  return hasPassed
}

function finishCampaign(services: Services, path: string, { counts }: StoredCampaign): boolean {
  const finishedAt = new Date(services.clock.now())
  if (counts.total === 0) failCampaign(services, path)
  else services.records.commit([patchFields(path, { status: 'sent', finishedAt, send: undefined })])
  return false
}

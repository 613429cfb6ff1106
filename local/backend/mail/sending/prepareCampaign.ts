import { HOUR_MS } from '../../../../shared/durations.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { type DocumentFilter, patchFields, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { buildSenderSnapshot } from './buildSenderSnapshot.ts'
import { countErrors, failedFields, pausedFields, type StoredCampaign } from './campaignRecord.ts'
import { findReviewReason } from './findReviewReason.ts'
import { mailDayWrites } from './mailDays.ts'
import { findRecipients } from './recipients.ts'
import { listCountedLinks } from './renderSentMail.ts'
import { getSample } from './sampleGroup.ts'
import { getSendingState } from './sendingState.ts'
import { buildPortionWrite, PORTION_SIZE } from './sendPortion.ts'
import { mailVersionPath } from './sentRecords.ts'

/**
 * Chooses the recipients and starts the campaign. Returns true if the job can go on with the campaign's next step at
 * once. Returns false if the campaign has to wait, is paused or has failed.
 */
export async function prepareCampaign(
  services: Services,
  path: string,
  { content, isApproved }: StoredCampaign,
): Promise<boolean> {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  if (countErrors(services, path, content) > 0) {
    records.commit([
      patchFields(path, { ...pausedFields('checks'), pausedFrom: 'preparing', send: undefined }),
    ])
    return false
  }
  const before = documents.get(path)
  const { consentIds } = await findRecipients(services, workspace, records.get(path)?.audience)
  // Scheduling has already checked whether an operator must review the campaign. Check again: since then, more people
  // may have consented, or other campaigns may have been scheduled, whose recipients count too.
  const needsReview = !isApproved && (await findReviewReason(services, workspace, consentIds, path))
  // A member may have changed or paused the campaign meanwhile. The job then reads it again.
  if (documents.get(path) !== before) return true
  if (consentIds.length === 0) {
    records.commit([patchFields(path, failedFields(services))])
    return false
  }
  if (needsReview) {
    const pausedAt = new Date(clock.now())
    records.commit([patchFields(path, { status: 'review', pausedAt, prep: { mailable: consentIds.length } })])
    return false
  }
  if (hasReachedLimit(services, workspace, isApproved)) {
    const until = new Date(clock.now() + HOUR_MS)
    records.commit([patchFields(path, { send: { waiting: { reason: 'wave', until } } })])
    return false
  }
  const { countsOpens } = getSendingState(records, workspace)
  const senderSnapshot = buildSenderSnapshot(records, workspace)
  records.commit([
    ...splitIntoPortions(putSampleFirst(services, workspace, consentIds)).map((portion, index) =>
      buildPortionWrite(recordPath(path, 'campaigns/waiting', String(index).padStart(6, '0')), portion),
    ),
    setRecord(mailVersionPath(path), { ...senderSnapshot }),
    ...mailDayWrites(services, { campaigns: 1 }),
    patchFields(path, {
      status: 'sending',
      startedAt: new Date(clock.now()),
      send: undefined,
      prep: { mailable: consentIds.length },
      links: Object.fromEntries(
        listCountedLinks(services, content, senderSnapshot).map(([key, url]) => [key, { url, edits: [] }]),
      ),
      countsOpens,
    }),
  ])
  return true
}

/**
 * A new workspace's campaigns go to a small group first. Everybody else waits until the group's bounces and complaints
 * are checked. People who are already in the group don't have to wait, so they come first.
 */
function putSampleFirst(services: Services, workspace: string, consentIds: string[]): string[] {
  const sample = getSample(services, workspace)
  if (!sample?.size) return consentIds
  return [
    ...consentIds.filter((consentId) => sample.has(consentId)),
    ...consentIds.filter((consentId) => !sample.has(consentId)),
  ]
}

const splitIntoPortions = (consentIds: string[]): string[][] =>
  Array.from({ length: Math.ceil(consentIds.length / PORTION_SIZE) }, (_, index) =>
    consentIds.slice(index * PORTION_SIZE, (index + 1) * PORTION_SIZE),
  )

/** Limits the stored data, because each running campaign keeps a list of its remaining recipients. */
const MAX_RUNNING_CAMPAIGNS = 20
/**
 * For a workspace whose first e-mails have not yet been checked for bounces and complaints. Without this limit, it
 * could send many small campaigns to the same few people.
 */
const MAX_UNPROVEN_PER_DAY = 10

function hasReachedLimit({ records, clock }: Services, workspace: string, isApproved: unknown): boolean {
  const countCampaigns = (isWanted: DocumentFilter) =>
    records.ids(collectionPath(workspace, 'campaigns'), isWanted).length
  if (countCampaigns((_, { status }) => status?.stringValue === 'sending') >= MAX_RUNNING_CAMPAIGNS)
    return true
  if (isApproved || getSendingState(records, workspace).hasSent) return false
  const yesterday = new Date(clock.now() - 24 * HOUR_MS).toISOString()
  return (
    countCampaigns((_, { startedAt }) => (startedAt?.timestampValue ?? '') > yesterday) >=
    MAX_UNPROVEN_PER_DAY
  )
}

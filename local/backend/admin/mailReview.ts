/*
 * Collects what operators need to judge the e-mail sending of the workspaces, read from the
 * records on each call. The review gives one entry to each workspace with `brindlemail` set, and
 * joins its flags, sender, unfinished campaigns and reviewed imports in it. The paused automations
 * are a separate list, which goes through the workspaces again and doesn't look at `brindlemail`.
 * The language decides the names shown and, in the review, also the sort order.
 */
import type { MailReview, MailReviewWorkspace, PausedAutomation } from '../../../shared/admin/mailReview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Services } from '../../services.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import { getSendingState } from '../mail/sending/sendingState.ts'
import { mailName, sequenceName } from './createTranslator.ts'
import { listPausedSequences, listWorkspaceIds, readSender } from './readWorkspaceSnapshot.ts'
import { listReviewedImports } from './reviewedImport.ts'

export function buildMailReview(services: Services, language: MainLanguage): MailReview {
  const { records } = services
  const workspaces: MailReviewWorkspace[] = []
  for (const wsId of listWorkspaceIds(services)) {
    const workspace = `workspaces/${wsId}`
    const record = records.readOrEmpty('workspaces', workspace)
    // A workspace without `brindlemail` is left out altogether, even if it still has campaigns or
    // imports.
    if (!record.brindlemail) continue
    workspaces.push({
      wsId,
      name: record.name ?? '',
      suspended: record.suspended === true,
      sending: record.brindlemailSending === true,
      opens: getSendingState(records, workspace).countsOpens === true,
      sender: readSender(services, workspace),
      campaigns: listUnfinishedCampaigns(services, workspace, language),
      imports: listReviewedImports(services, workspace).map((reviewedImport) => ({
        id: reviewedImport.id,
        listName: reviewedImport.list,
        from: reviewedImport.from,
        counts: { subscribed: reviewedImport.people, total: reviewedImport.total },
        decision: reviewedImport.decision,
        status: reviewedImport.status,
        csv: reviewedImport.csv,
      })),
    })
  }
  // Compares by the rules of the given language, because letters such as å and ö have another
  // place in Swedish than in English.
  return { workspaces: workspaces.sort((a, b) => a.name.localeCompare(b.name, language)) }
}

const UNFINISHED_STATUSES = ['scheduled', 'review', 'preparing', 'sending', 'paused']

/**
 * Tests the status on the raw document fields first, so that `campaignAt` runs only for campaigns
 * that pass. A missing status counts as '' and doesn't pass. The pause reason is passed on only
 * while the status is `paused`, so one left from an earlier pause doesn't show.
 */
const listUnfinishedCampaigns = (
  { records, documents }: Services,
  workspace: string,
  language: MainLanguage,
): MailReviewWorkspace['campaigns'] =>
  Array.from(documents.collection(collectionPath(workspace, 'campaigns')))
    .filter(({ fields }) => UNFINISHED_STATUSES.includes(fields.status?.stringValue ?? ''))
    .flatMap(({ path }) => campaignAt(records, path) ?? [])
    .map((campaign) => ({
      id: campaign.id,
      name: mailName(campaign, language),
      status: campaign.status ?? '',
      waitsSince: timestampMs(campaign.pausedAt),
      pauseReason: campaign.status === 'paused' ? campaign.pauseReason : undefined,
      review: campaign.status === 'review' ? ['first_large'] : [],
      mailable: campaign.prep.mailable,
      counts: campaign.counts.total > 0 ? campaign.counts : undefined,
    }))

export function listPausedAutomations(services: Services, language: MainLanguage): PausedAutomation[] {
  const found: PausedAutomation[] = []
  for (const wsId of listWorkspaceIds(services)) {
    for (const sequence of listPausedSequences(services, `workspaces/${wsId}`)) {
      // A missing reason becomes '', and the sequence is still listed.
      const { id: sequenceId, pauseReason = '' } = sequence
      found.push({ wsId, sequenceId, name: sequenceName(sequence, language), reason: pauseReason })
    }
  }
  return found
}

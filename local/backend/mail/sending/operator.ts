/*
 * Carries out decisions on campaigns that are held up, on contact imports and on a workspace's
 * sender. The functions that return a boolean read the stored status first and give false, without
 * writing, if the decision no longer applies, so repeating one does no harm. `extraWrites` go
 * along with the change itself. Where the owner is told of the outcome, the mails go through the
 * outbox.
 */
import { normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { mergeRecord, patchFields, patchRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { buildOwnerMails, type Decision } from './buildOwnerMails.ts'
import { buildDraftWrite, buildResumeWrite } from './campaignControl.ts'
import { campaignAt } from './campaignRecord.ts'
import { buildSamplePassedWrites } from './firstCampaign.ts'
import { findHoldReason, senderPath, sendingStatePath } from './sendingState.ts'

/**
 * Approves a campaign in review, or makes it a draft again. Returns false if it is no longer in review. `extraWrites`,
 * such as a log entry, are committed together with the decision.
 */
export function decideCampaign(
  services: Services,
  path: string,
  isApproved: boolean,
  ...extraWrites: Write[]
): boolean {
  const campaign = campaignAt(services.records, path)
  if (campaign?.status !== 'review') return false
  const workspace = workspaceOf(path)
  // An approved campaign with a `scheduledAt` goes back to waiting for that time; without one,
  // preparing starts. The stored `isApproved` keeps `prepareCampaign` from sending it to review
  // again if more people have consented by then.
  services.records.commit([
    isApproved
      ? patchFields(path, { status: campaign.scheduledAt ? 'scheduled' : 'preparing', isApproved: true })
      : buildDraftWrite(path),
    ...extraWrites,
  ])
  sendDecisionMails(services, workspace, isApproved ? 'approved' : 'sentBack', campaign.scheduledBy)
  return true
}

/**
 * Takes up only a campaign that is `paused`; one in review needs `decideCampaign`. After a pause
 * for `sample`, the writes for the passed sample join the same commit.
 */
export function resumePausedCampaign({ records }: Services, path: string, ...extraWrites: Write[]): boolean {
  const campaign = campaignAt(records, path)
  if (campaign?.status !== 'paused') return false
  records.commit([
    buildResumeWrite(path, campaign),
    ...(campaign.send.waiting?.reason === 'sample' ? buildSamplePassedWrites(path) : []),
    ...extraWrites,
  ])
  return true
}

/**
 * Ends a wait by moving its time to the present: `scheduledAt` for a scheduled campaign,
 * `send.waiting.until` for one already under way. In other states nothing is written.
 */
export function endCampaignWait({ records, clock }: Services, path: string): void {
  const campaign = campaignAt(records, path)
  const now = new Date(clock.now())
  if (campaign?.status === 'scheduled') records.commit([patchFields(path, { scheduledAt: now })])
  else if (campaign && isWaiting(campaign)) {
    // `sentThatDay` belongs to the workspace, so the reset counts for its other campaigns as well.
    records.commit([
      patchRecord(path, [{ path: ['send', 'waiting', 'until'], value: now }]),
      // Otherwise, the campaign would wait for the daily limit again at once.
      ...(campaign.send.waiting?.reason === 'ws_daily'
        ? [mergeRecord(sendingStatePath(workspaceOf(path)), { sentThatDay: 0 })]
        : []),
    ])
  }
}

/**
 * A wait without an `until` doesn't count, because it has no time that could be brought forward.
 */
export const isWaiting = ({ status, send }: Campaign): boolean =>
  (status === 'sending' || status === 'preparing') && send.waiting?.until !== undefined

/**
 * Unlike `decideCampaign`, this hands the mails, the decision and `extraWrites` to the outbox in a
 * single call.
 */
export function decideImport(
  services: Services,
  path: string,
  { decision, by }: { decision: 'approved' | 'rejected'; by: string },
  ...extraWrites: Write[]
): boolean {
  const stored = services.records.get(path)
  if (!stored || normalizeImport(stored, '').review.decision !== 'waiting') return false
  const mails =
    decision === 'approved'
      ? buildOwnerMails(services, workspaceOf(path), 'importApproved')
      : buildOwnerMails(services, workspaceOf(path), 'importRejected', { screen: 'contacts' })
  services.outbox.sendAll(mails, mergeRecord(path, { review: { decision, by } }), ...extraWrites)
  return true
}

/**
 * Without a stored status, or with the same one, nothing changes and no mail goes out. The
 * `reason` is stored only for `review`, and only a change to `active` is mailed.
 */
export function setSenderStatus(
  services: Services,
  workspace: string,
  status: 'active' | 'review',
  reason: string,
  ...extraWrites: Write[]
): boolean {
  const { records } = services
  const before = records.get(senderPath(workspace))?.status
  if (!before || before === status) return false
  const statusReason = status === 'active' ? undefined : reason
  records.commit([patchFields(senderPath(workspace), { status, statusReason }), ...extraWrites])
  // Runs after the commit, so that the hold check in `sendDecisionMails` reads the new status.
  if (status === 'active') sendDecisionMails(services, workspace, 'active')
  return true
}

/**
 * While the workspace is held, only `sentBack` is mailed. Other mails are dropped, not kept for
 * later, and the caller isn't told.
 */
export function sendDecisionMails(
  services: Services,
  workspace: string,
  decision: Decision,
  scheduledBy?: unknown,
  screen?: string,
): void {
  // The other mails say that e-mails go out, which isn't true while the workspace may not send.
  if (decision !== 'sentBack' && findHoldReason(services.records, workspace)) return
  services.outbox.sendAll(buildOwnerMails(services, workspace, decision, { scheduledBy, screen }))
}

/*
 * Lets members unschedule, pause, resume or cancel an e-mail campaign, and send themselves a test
 * of it. The first four load the campaign, let its status decide, and make their changes in one
 * commit. Asking for a state that is already reached returns quietly, so a repeated call does no
 * harm. Pausing stores the earlier status in `pausedFrom`, which resuming and unscheduling depend
 * on.
 */
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { patchFields } from '../../../documents/records.ts'
import { TooLargeError } from '../../../documents/size.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { type OperationsOf, refuseWith } from '../../call.ts'
import { buildSenderSnapshot } from './buildSenderSnapshot.ts'
import { REFUSALS } from './refusals.ts'
import { renderTestMail } from './renderSentMail.ts'
import { requireCampaign, requireCampaignPath } from './requireCampaign.ts'
import { findHoldReason } from './sendingState.ts'

export const campaignControl = {
  // A campaign paused while `sending` can't become a draft again, since some people may have
  // received it. One paused while `preparing` can.
  unscheduleCampaign(call) {
    const { path, campaign } = requireCampaign(call)
    const { status, pausedFrom, reservation } = campaign
    if (status === 'draft') return
    // With a `reservation`, an operator has to check the paused campaign first. Until then, members can't make it a
    // draft.
    const mayEdit =
      status === 'scheduled' ||
      status === 'review' ||
      (status === 'paused' && pausedFrom === 'preparing' && reservation === undefined)
    if (!mayEdit) refuseWith(call, REFUSALS, 'begun')
    call.records.commit([buildDraftWrite(path)])
  },

  pauseCampaign(call) {
    const { path, campaign } = requireCampaign(call)
    const { status } = campaign
    if (status === 'paused') return
    if (status !== 'preparing' && status !== 'sending')
      refuseWith(call, REFUSALS, status === 'sent' ? 'over' : 'stopped')
    const pausedAt = new Date(call.clock.now())
    call.records.commit([
      patchFields(path, { status: 'paused', pauseReason: 'user', pausedFrom: status, pausedAt }),
    ])
  },

  resumeCampaign(call) {
    const { path, campaign } = requireCampaign(call)
    const { status, pauseReason } = campaign
    // A campaign that finished in the meantime counts as resumed, not as an error.
    if (status === 'preparing' || status === 'sending' || status === 'sent') return
    if (status !== 'paused') refuseWith(call, REFUSALS, 'stopped')
    // Members can lift only a pause that a member made. Any other reason keeps the campaign held.
    if (pauseReason !== 'user') refuseWith(call, REFUSALS, 'held')
    call.records.commit([buildResumeWrite(path, campaign)])
  },

  cancelCampaign(call) {
    const { path, campaign } = requireCampaign(call)
    const { status } = campaign
    if (status === 'cancelled') return
    if (status === 'draft' || status === 'failed') refuseWith(call, REFUSALS, 'stopped')
    if (status === 'sent') refuseWith(call, REFUSALS, 'over')
    const finishedAt = new Date(call.clock.now())
    // The status and the list of remaining recipients change in the same commit, so no cancelled
    // campaign is left with people waiting.
    call.records.commit([
      patchFields(path, { status: 'cancelled', finishedAt, send: undefined }),
      ...buildWaitingDeletionWrites(call, path),
    ])
  },

  sendTestMail(call) {
    const { caller, workspace, path } = requireCampaignPath(call)
    // Other reasons for holding back the sending don't prevent a test.
    if (findHoldReason(call.records, workspace) === 'suspended') refuseWith(call, REFUSALS, 'suspended')
    // The test goes to the address of the caller, who can't name another.
    const { email } = caller
    const content = call.records.field(path, 'content')
    const mail = renderTestMail(call, content, buildSenderSnapshot(call.records, workspace), email)
    try {
      call.outbox.send(mail)
    } catch (error) {
      // This refusal says "Look under Checks". There, the editor reports an e-mail that is too long.
      if (error instanceof TooLargeError) refuseWith(call, REFUSALS, 'errors')
      throw error
    }
    return { to: email }
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * Any `pausedFrom` other than `preparing`, even a missing one, leads to `sending`. The traces of
 * the pause are cleared along with it, including the `reservation` that keeps members from
 * unscheduling.
 */
export const buildResumeWrite = (path: string, { pausedFrom }: Campaign): Write =>
  patchFields(path, {
    status: pausedFrom === 'preparing' ? 'preparing' : 'sending',
    pauseReason: undefined,
    pausedFrom: undefined,
    reservation: undefined,
  })

/** Only for a campaign that nobody has received yet. */
export const buildDraftWrite = (path: string): Write =>
  patchFields(path, {
    status: 'draft',
    scheduledAt: undefined,
    scheduledBy: undefined,
    isApproved: undefined,
    audience: undefined,
    prep: undefined,
    send: undefined,
    pauseReason: undefined,
    pausedFrom: undefined,
  })

/** Deletes the list of remaining recipients. */
export const buildWaitingDeletionWrites = ({ documents }: Services, path: string): Write[] =>
  Array.from(documents.collection(collectionPath(path, 'campaigns/waiting')), (one) => ({
    path: one.path,
    delete: true,
  }))

/*
 * Answers two calls about sending a campaign: one estimates its reach and duration and stores
 * nothing, the other stores the schedule. Both check that the workspace may send, read the chosen
 * group and look up its recipients, so they judge a campaign by the same helpers. A refusal ends
 * the call before the single commit, so a refused campaign stays a draft. No mail goes out here:
 * the stored status tells what happens next.
 */
import { HOUR_MS } from '../../../../shared/durations.ts'
import { isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { normalizeSegment, type Segment } from '../../../../shared/inbox/segment.ts'
import { isSenderComplete } from '../../../../shared/mail/mailSender.ts'
import type { MailOperations, SegmentArgument } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { patchFields } from '../../../documents/records.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { type Call, type OperationsOf, refuseWith, requireEditor } from '../../call.ts'
import type { Audience } from './addressBook.ts'
import { countErrors } from './campaignRecord.ts'
import { needsReview, needsSample } from './firstCampaign.ts'
import { findRecipients } from './recipients.ts'
import { REFUSALS } from './refusals.ts'
import { requireCampaign } from './requireCampaign.ts'
import { daysLater, findHoldReason, getDailyLimit, senderPath } from './sendingState.ts'

/**
 * With 366 days, the same date next year is still in range when a leap day lies between.
 */
const YEAR_MS = 366 * 24 * HOUR_MS
/** A time may be this long in the past, because it can pass while the member presses the button. */
const TOLERANCE_MS = 60_000

export const scheduling = {
  campaignSendInfo(call) {
    const { workspace } = requireEditor(call)
    requireReadyToSend(call, workspace)
    const group = readGroup(call, workspace)
    const audience = findRecipients(call, workspace, group)
    const reason = findNoRecipientsReason(audience, group)
    // For `nobody`, the client shows its own explanation.
    if (reason && reason !== 'nobody') refuseWith(call, REFUSALS, reason)
    const people = audience.consentIds.length
    const { cap, left } = getDailyLimit(call, workspace)
    // What is left of today's limit is used first, then a full `cap` each day. With 1200 people,
    // 300 left and a cap of 500, the other 900 need two more days, so `days` is 3 and `finishAt`
    // lies two days ahead.
    const days = people > left ? Math.ceil((people - left) / cap) + 1 : 1
    return {
      estimate: audience.total,
      days,
      dailyCap: cap,
      finishAt: daysLater(call.clock.now(), timeZoneOf(call.records, workspace), days - 1).getTime(),
      firstCampaign: needsSample(call.records, workspace, people),
      review: needsReview(call.records, workspace, people),
    }
  },

  scheduleCampaign(call) {
    const { workspace, caller, path, campaign: draft } = requireCampaign(call)
    // A colleague, or an earlier call whose answer was lost, has scheduled the campaign already. That schedule counts.
    if (draft.status !== 'draft') return
    if (draft.kind !== 'campaign') refuseWith(call, REFUSALS, 'automation')
    const at = readTime(call)
    const group = readGroup(call, workspace)
    requireReadyToSend(call, workspace)
    const audience = findRecipients(call, workspace, group)
    if (countErrors(call, path, draft.content) > 0) refuseWith(call, REFUSALS, 'errors')
    const reason = findNoRecipientsReason(audience, group)
    if (reason) refuseWith(call, REFUSALS, reason)
    // Review takes precedence over the chosen time: a campaign for Friday that needs it gets
    // `review`, not `scheduled`, but keeps Friday in `scheduledAt`. Without review, a missing time
    // means `preparing`. `audience` holds a copy of the group's name and filters, so a later edit
    // of the segment does not change who was chosen here. It is undefined when the campaign goes
    // to everybody.
    const review = needsReview(call.records, workspace, audience.consentIds.length)
    call.records.commit([
      patchFields(path, {
        status: review ? 'review' : at ? 'scheduled' : 'preparing',
        pausedAt: review ? new Date(call.clock.now()) : undefined,
        scheduledAt: at,
        scheduledBy: caller.uid,
        plan: { segmentId: group?.id, at },
        audience: group && { name: group.name, filters: group.filters },
        prep: { mailable: audience.consentIds.length },
      }),
    ])
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * A workspace that is not enabled gets the same refusal as a closed one. Other hold reasons pass
 * here. The sender is checked last, so a suspended workspace hears of that first.
 */
function requireReadyToSend(call: Call, workspace: string): void {
  const holdReason = findHoldReason(call.records, workspace)
  if (holdReason === 'suspended') refuseWith(call, REFUSALS, 'suspended')
  if (holdReason === 'closed' || holdReason === 'not_enabled') refuseWith(call, REFUSALS, 'closed')
  if (!isSenderComplete(call.records.readOrEmpty('mailSettings', senderPath(workspace))))
    refuseWith(call, REFUSALS, 'sender')
}

/** Undefined means "send now". */
function readTime(call: Call<{ when: 'now' | number }>): Date | undefined {
  const { when } = call.argument
  if (when === 'now') return undefined
  const now = call.clock.now()
  // A time 40 seconds ago passes and is stored unchanged, not moved to now. One 61 seconds ago is
  // refused.
  if (when < now - TOLERANCE_MS) refuseWith(call, REFUSALS, 'past')
  if (when > now + YEAR_MS) refuseWith(call, REFUSALS, 'tooLate')
  return new Date(when)
}

/**
 * Undefined means everybody. Throws if the group was deleted or has an invalid filter, because the campaign would then
 * go to too many people.
 */
function readGroup(call: Call<SegmentArgument>, workspace: string): Segment | undefined {
  const id = call.argument.segmentId
  if (!id) return undefined
  const stored = call.records.get(recordPath(workspace, 'segments', id))
  // The filters are checked as they were stored, before `normalizeSegment` sees them.
  return stored && isContactFilter(stored.filters)
    ? normalizeSegment(stored, id)
    : refuseWith(call, REFUSALS, 'group')
}

/**
 * The order decides which reason is told when several apply: with three contacts waiting and two
 * rejected, it is `imported`. `nobodyInGroup` needs both a chosen group and at least one person in
 * `total`; an empty group gives `nobody`, as does a campaign to everybody.
 */
function findNoRecipientsReason({ consentIds, total, barrierCounts }: Audience, group: Segment | undefined) {
  if (consentIds.length > 0) return undefined
  if (barrierCounts.waiting > 0) return 'imported'
  if (barrierCounts.rejected > 0) return 'importRefused'
  return group && total > 0 ? 'nobodyInGroup' : 'nobody'
}

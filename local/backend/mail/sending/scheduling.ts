import { HOUR_MS } from '../../../../shared/durations.ts'
import { isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { normalizeSegment, type Segment } from '../../../../shared/inbox/segment.ts'
import { isSenderComplete } from '../../../../shared/mail/mailSender.ts'
import type { MailOperations, ToGroup } from '../../../../shared/mail/operations.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { fieldsWrite } from '../../../documents/records.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { type Call, type OperationsOf, refuseWith, requireEditor } from '../../call.ts'
import type { Audience } from './addressBook.ts'
import { errorsIn } from './campaignRecord.ts'
import { sampleOf } from './firstReaders.ts'
import { recipientsOf } from './recipients.ts'
import { REFUSALS } from './refusals.ts'
import { campaignIn, requireCampaign } from './requireCampaign.ts'
import { reviewReasonOf } from './reviewReason.ts'
import { dailyRoom, daysLater, heldReason, senderPath } from './sendingStanding.ts'

const YEAR_MS = 366 * 24 * HOUR_MS
/** A time may be this long in the past, because it can pass while the member presses the button. */
const LATE_MS = 60_000

/** Operations that prepare and schedule a campaign. `campaignJob` sends it. */
export const scheduling = {
  async campaignSendInfo(call) {
    const { workspace } = requireEditor(call)
    mustBeReady(call, workspace)
    const group = groupIn(call, workspace)
    const audience = await recipientsOf(call, workspace, group)
    const reason = reasonForNobody(audience, group)
    // If nobody has consented at all, `estimate` is 0, which the client explains.
    if (reason && reason !== 'nobody') refuseWith(call, REFUSALS, reason)
    const { noteIds, all, barred } = audience
    const { cap, left } = dailyRoom(call, workspace)
    const people = noteIds.length
    const ahead = stillToSend(call, workspace) + people
    const days = ahead > left ? Math.ceil((ahead - left) / cap) + 1 : 1
    const review = await reviewReasonOf(call, workspace, noteIds)
    const { hasSample, otherUntil } = sampleOf(call, workspace, noteIds)
    const [now, zone] = [call.clock.now(), zoneIn(call.records, workspace)]
    const tomorrow = daysLater(now, zone, 1).getTime()
    return {
      estimate: all,
      waiting: barred.waiting,
      days,
      dailyCap: cap,
      finishAt: daysLater(now, zone, days - 1).getTime(),
      // If today's limit is used up, the campaign begins tomorrow.
      beginsAt: left > 0 ? otherUntil : tomorrow,
      firstCampaign: hasSample,
      otherUntil,
      review: review !== undefined,
      isJointReview: review === 'together',
      isSenderHeld: heldReason(call.records, workspace) !== undefined,
    }
  },

  async scheduleCampaign(call) {
    const { workspace, caller, path, campaign: draft } = requireCampaign(call)
    // A colleague, or an earlier call whose answer was lost, has scheduled it already. That schedule counts.
    if (draft.status !== 'draft') return
    if (draft.kind !== 'campaign') refuseWith(call, REFUSALS, 'automation')
    const at = timeIn(call)
    const group = groupIn(call, workspace)
    mustBeReady(call, workspace)
    const audience = await recipientsOf(call, workspace, group)
    const review = await reviewReasonOf(call, workspace, audience.noteIds)

    // Read the campaign again, because it may have changed while the recipients were counted.
    const { content, status, reopenedAt } = campaignIn(call, path)
    if (status !== 'draft') return
    // A colleague has scheduled the campaign meanwhile, and then made it a draft again to edit it.
    if (timestampMs(reopenedAt) !== timestampMs(draft.reopenedAt)) refuseWith(call, REFUSALS, 'reopened')
    mustBeReady(call, workspace)
    if (errorsIn(call, path, content) > 0) refuseWith(call, REFUSALS, 'errors')
    const reason = reasonForNobody(audience, group)
    if (reason) refuseWith(call, REFUSALS, reason)
    const { otherUntil = 0 } = sampleOf(call, workspace, audience.noteIds)
    const scheduledAt = otherUntil > (at?.getTime() ?? 0) ? new Date(otherUntil) : at
    call.records.commit([
      fieldsWrite(path, {
        status: review ? 'review' : scheduledAt ? 'scheduled' : 'preparing',
        pausedAt: review ? new Date(call.clock.now()) : undefined,
        scheduledAt,
        scheduledBy: caller.uid,
        plan: { segmentId: group?.id, at },
        audience: group && { name: group.name, filters: group.filters },
        prep: { mailable: audience.noteIds.length },
      }),
    ])
  },
} satisfies Partial<OperationsOf<MailOperations>>

function mustBeReady(call: Call, workspace: string): void {
  const held = heldReason(call.records, workspace)
  if (held === 'suspended') refuseWith(call, REFUSALS, 'suspended')
  if (held === 'closed' || held === 'not_enabled') refuseWith(call, REFUSALS, 'closed')
  if (!isSenderComplete(call.records.readOrEmpty('mailSettings', senderPath(workspace))))
    refuseWith(call, REFUSALS, 'sender')
}

/** When the campaign is to be sent. Undefined for now. */
function timeIn(call: Call<{ when: 'now' | number }>): Date | undefined {
  const { when } = call.argument
  if (when === 'now') return undefined
  const now = call.clock.now()
  if (when < now - LATE_MS) refuseWith(call, REFUSALS, 'past')
  if (when > now + YEAR_MS) refuseWith(call, REFUSALS, 'tooLate')
  return new Date(when)
}

/**
 * The chosen group, or undefined for everybody. Throws if the group was deleted, so that the campaign does not go to
 * everybody.
 */
function groupIn(call: Call<ToGroup>, workspace: string): Segment | undefined {
  const id = call.argument.segmentId
  if (!id) return undefined
  const stored = call.records.get(pathIn(workspace, 'segments', id))
  return stored && isContactFilter(stored.filters)
    ? normalizeSegment(stored, id)
    : refuseWith(call, REFUSALS, 'group')
}

/** Why a campaign has no recipients. Undefined if it has some. */
function reasonForNobody({ noteIds, all, barred }: Audience, group: Segment | undefined) {
  if (noteIds.length > 0) return undefined
  if (barred.waiting > 0) return 'imported'
  if (barred.rejected > 0) return 'importRefused'
  if (barred.undecided > 0) return 'undecided'
  return group && all > 0 ? 'nobodyInGroup' : 'nobody'
}

/** How many mails other campaigns still have to send under the same daily limit. */
const stillToSend = ({ records }: Call, workspace: string): number =>
  records
    .listIn(workspace, 'campaigns', (_, { status }) => status?.stringValue === 'sending')
    .reduce((sum, { prep, counts }) => sum + Math.max(0, prep.mailable - counts.total), 0)

import { contactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import { normalizeSegment, type Segment } from '../../../../shared/inbox/segment.ts'
import { isSenderComplete, normalizeMailSender } from '../../../../shared/mail/mailSender.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { type Call, editorOf, idOf, type Operations } from '../../call.ts'
import { AddressBook } from './addressBook.ts'
import { calledCampaign, campaignIn, no } from './calledCampaign.ts'
import { campaignWrite, errorsIn } from './campaignRecord.ts'
import { SAMPLE_SIZE } from './runCampaign.ts'
import { dailyRoom, daysLater, heldReason, senderPath, sendingStandingOf, zoneIn } from './sendingStanding.ts'

/** A first e-mail to more people than that waits for the operator. */
const MOST_UNSEEN = 1000

const HOUR_MS = 3_600_000
const YEAR_MS = 366 * 24 * HOUR_MS
/** A time that passes while somebody presses still counts. */
const LATE_MS = 60_000

/** Hands an e-mail over to `campaignJob`. */
export const scheduling: Operations = {
  async campaignSendInfo(call) {
    const { workspace } = editorOf(call)
    mustBeReady(call, workspace)
    const { estimate, waiting } = await countOnce(call, workspace)
    if (estimate === 0 && waiting > 0) no(call, 'imported')
    const { cap, left } = dailyRoom(call, workspace)
    const days = estimate > left ? Math.ceil((estimate - left) / cap) + 1 : 1
    const isFirst = !sendingStandingOf(call.records, workspace).hasSent
    const last = daysLater(call.clock.now(), zoneIn(call.records, workspace), days - 1)
    return {
      estimate,
      days,
      dailyCap: cap,
      finishAt: last.getTime(),
      firstCampaign: isFirst && estimate > SAMPLE_SIZE,
      review: isFirst && estimate > MOST_UNSEEN,
    }
  },

  async scheduleCampaign(call) {
    const { workspace, caller, path, campaign: draft } = calledCampaign(call)
    // Somebody else was quicker, or the first answer never arrived: it goes out once, as was asked for then.
    if (draft.status !== 'draft') return
    if (draft.kind !== 'campaign') no(call, 'automation')
    mustBeReady(call, workspace)
    const at = timeIn(call)
    const group = groupIn(call, workspace)
    const filters = group?.filters
    const matcher =
      filters && contactMatcher(filters, { now: call.clock.now(), timeZone: zoneIn(call.records, workspace) })
    const { mailboxes, waiting } = await new AddressBook(call, workspace).everybody(matcher)

    const { status, content } = campaignIn(call, path)
    if (status !== 'draft') return
    editorOf(call)
    if (errorsIn(call, path, content) > 0) no(call, 'errors')
    if (mailboxes.length === 0) no(call, waiting > 0 ? 'imported' : group ? 'nobodyInGroup' : 'nobody')
    const isFirst = !sendingStandingOf(call.records, workspace).hasSent
    const isUnseen = isFirst && mailboxes.length > MOST_UNSEEN
    call.records.commit([
      campaignWrite(path, {
        status: isUnseen ? 'review' : at ? 'scheduled' : 'preparing',
        scheduledAt: at,
        scheduledBy: caller.uid,
        audience: group && { name: group.name, filters: group.filters },
        prep: { mailable: mailboxes.length },
      }),
    ])
  },
}

function mustBeReady(call: Call, workspace: string): void {
  const held = heldReason(call.records, workspace)
  if (held === 'suspended') no(call, 'suspended')
  if (held === 'closed' || held === 'not_enabled') no(call, 'closed')
  if (!isSenderComplete(normalizeMailSender(call.records.get(senderPath(workspace))))) no(call, 'sender')
}

/** When it is to go out; undefined for at once. */
function timeIn(call: Call): Date | undefined {
  const { when } = call.argument
  if (when === 'now') return undefined
  if (typeof when !== 'number' || !Number.isFinite(when)) {
    throw new StatusError('INVALID_ARGUMENT', '"when" must be "now" or a time in milliseconds.')
  }
  const now = call.clock.now()
  if (when < now - LATE_MS) no(call, 'past')
  if (when > now + YEAR_MS) no(call, 'tooLate')
  return new Date(when)
}

/** The group that it goes to. One that was deleted must not become everybody. */
function groupIn(call: Call, workspace: string): Segment | undefined {
  if (!call.argument.segmentId) return undefined
  const id = idOf(call, 'segmentId')
  const stored = call.records.get(`${workspace}/segments/${id}`)
  return stored ? normalizeSegment(stored, id) : no(call, 'group')
}

interface Estimate {
  estimate: number
  waiting: number
}

const counting = new Map<string, Promise<Estimate>>()

/** Whoever asks while it is being counted gets the same answer. */
function countOnce(services: Services, workspace: string): Promise<Estimate> {
  const key = `${services.origin} ${workspace}`
  const running = counting.get(key)
  if (running) return running
  const count = new AddressBook(services, workspace)
    .everybody()
    .then(({ mailboxes, waiting }) => ({ estimate: mailboxes.length, waiting }))
    .finally(() => counting.delete(key))
  counting.set(key, count)
  return count
}

import { setTimeout } from 'node:timers/promises'
import { parseDate, toRecord } from '../../../../shared/stored.ts'
import { patchFields, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import type { Job } from '../../../Scheduler.ts'
import type { Services } from '../../../services.ts'
import { campaignAt } from './campaignRecord.ts'
import { prepareCampaign } from './prepareCampaign.ts'
import { findHoldReason } from './sendingState.ts'
import { sendPortion } from './sendPortion.ts'

/**
 * The pause after each portion of a campaign's e-mails. It slows down large campaigns, so that a member has time to
 * stop the sending.
 */
const PORTION_PAUSE_MS = 125

export const campaignJob = (services: Services): Job => ({
  path: pathPatternOf('campaigns'),
  dueAt({ status, scheduledAt, send }) {
    if (status === 'scheduled') return parseDate(scheduledAt)?.getTime()
    if (status !== 'preparing' && status !== 'sending') return undefined
    const { waiting } = toRecord(send)
    if (!waiting) return 0
    // Without `until`, this job doesn't continue the campaign: `wakeHeldCampaigns` does.
    return parseDate(toRecord(waiting).until)?.getTime()
  },
  async run(path, stopping) {
    while (!stopping.aborted && runNextStep(services, path)) {
      await setTimeout(PORTION_PAUSE_MS, undefined, { signal: stopping }).catch(() => {})
    }
  },
})

/** Returns false if the campaign has no next step, or has to wait for it. */
function runNextStep(services: Services, path: string): boolean {
  const { records, clock } = services
  const campaign = campaignAt(records, path)
  if (!campaign) return false
  const { status, scheduledAt, send } = campaign
  if (status === 'scheduled') {
    if ((scheduledAt?.getTime() ?? 0) > clock.now()) return false
    records.commit([patchFields(path, { status: 'preparing' })])
    return true
  }
  if (status !== 'preparing' && status !== 'sending') return false
  if ((send.waiting?.until?.getTime() ?? 0) > clock.now()) return false
  const reason = findHoldReason(records, workspaceOf(path))
  if (reason) {
    records.commit([patchFields(path, { send: { waiting: { reason } } })])
    return false
  }
  return status === 'preparing'
    ? prepareCampaign(services, path, campaign)
    : sendPortion(services, path, campaign)
}

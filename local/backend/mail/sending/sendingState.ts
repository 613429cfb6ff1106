import { TZDate } from '@date-fns/tz'
import type { CampaignWaitReason } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { createNormalizer, parseBoolean, parseDate, parseNumber } from '../../../../shared/stored.ts'
import type { Records } from '../../../documents/records.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { findNextTime } from '../../../findNextTime.ts'
import { buildUsageWrites } from '../../../monthlyUsage.ts'
import type { RecordServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { mailDayWrites } from './mailDays.ts'

const DEFAULT_DAILY_CAP = 10_000

interface SendingState {
  /**
   * A new workspace's campaigns go to a small sample of recipients first. True once a sample had few bounces and
   * complaints, or an operator has let a campaign go on in spite of them.
   */
  hasSent?: boolean
  /** E-mails per day, if the workspace has a limit of its own. Otherwise, `DEFAULT_DAILY_CAP` applies. */
  dailyCap?: number
  countsOpens?: boolean
  /** The end of the last day on which e-mails were sent. */
  dayEndsAt?: Date
  sentThatDay?: number
}

export const sendingStatePath = (workspace: string): string => recordPath(workspace, 'localMail', 'standing')

const normalizeSendingState = createNormalizer<SendingState>({
  hasSent: parseBoolean,
  dailyCap: parseNumber,
  countsOpens: parseBoolean,
  dayEndsAt: parseDate,
  sentThatDay: parseNumber,
})

export const getSendingState = (records: Records, workspace: string): SendingState =>
  normalizeSendingState(records.get(sendingStatePath(workspace)))

export const senderPath = (workspace: string): string => recordPath(workspace, 'mailSettings', 'sender')

export const controlsSending = (path: string): boolean =>
  /^workspaces\/[^/]+(?:\/mailSettings\/sender)?$/.test(path)

export function findHoldReason(records: Records, workspace: string): CampaignWaitReason | undefined {
  const { suspended, brindlemail, brindlemailSending, sendingSetBy } = records.readOrEmpty(
    'workspaces',
    workspace,
  )
  if (suspended) return 'suspended'
  if (!brindlemail) return 'not_enabled'
  if (!brindlemailSending && sendingSetBy === 'admin') return 'closed'
  // `brindlemailSending` may be off because of the sender's status. Then return that reason, not `closed`.
  const { status } = records.readOrEmpty('mailSettings', senderPath(workspace))
  if (status === 'review') return 'review'
  if (status === 'suspended') return 'paused'
  return brindlemailSending ? undefined : 'closed'
}

export function getDailyLimit(
  { records, clock }: RecordServices,
  workspace: string,
): { cap: number; left: number } {
  const state = getSendingState(records, workspace)
  const { dailyCap: cap = DEFAULT_DAILY_CAP } = state
  return { cap, left: Math.max(0, cap - countSentToday(state, clock.now())) }
}

const countSentToday = ({ dayEndsAt, sentThatDay = 0 }: SendingState, now: number): number =>
  dayEndsAt && dayEndsAt.getTime() > now ? sentThatDay : 0

/**
 * Adds `sent` to the e-mails that count towards the daily limit. Commit these writes together with the records of those
 * e-mails.
 */
export function buildSentTodayWrites(services: RecordServices, workspace: string, sent: number): Write[] {
  const { records, clock } = services
  const now = clock.now()
  const state = getSendingState(records, workspace)
  const before = countSentToday(state, now)
  const midnight = () => findNextTime(now, timeZoneOf(records, workspace), { hour: 0, minute: 0 }, () => true)
  return [
    mergeRecord(sendingStatePath(workspace), {
      dayEndsAt: before > 0 ? state.dayEndsAt : midnight(),
      sentThatDay: before + sent,
    }),
    ...buildUsageWrites(services, workspace, { emailsSent: sent }),
    ...mailDayWrites(services, { sent }),
  ]
}

/** The same time of day, some days later, so that delayed e-mails do not arrive at midnight. */
export function daysLater(from: number, zone: string, days: number): Date {
  const date = new TZDate(from, zone)
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate() + days]
  return new Date(new TZDate(year, month, day, date.getHours(), date.getMinutes(), zone).getTime())
}

import { TZDate } from '@date-fns/tz'
import type { CampaignWaitReason } from '../../../../shared/mail/campaign.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { flagOf, normalizer, numberOf, timeOf } from '../../../../shared/stored.ts'
import type { Records } from '../../../documents/records.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { usageWrites } from '../../../monthlyUsage.ts'
import { nextTime } from '../../../nextTime.ts'
import type { RecordServices } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { mailDayWrites } from './mailDays.ts'

const USUAL_DAILY_CAP = 10_000

/** How a workspace stands with sending, beside what everybody can read. */
interface SendingStanding {
  /** Whether a first small group has received its e-mails well. */
  hasSent?: boolean
  /** Until then others wait for how the first small group receives its e-mails. */
  sampleUntil?: Date
  /** E-mails a day, where the operator has set another limit. */
  dailyCap?: number
  /** Whether new e-mails count how often they are opened. */
  countsOpens?: boolean
  /** When the last day ends on which something was sent, by the workspace's clock at that time, and how much it was. */
  dayEndsAt?: Date
  sentThatDay?: number
}

export const standingPath = (workspace: string): string => pathIn(workspace, 'localMail', 'standing')

const normalizeStanding = normalizer<SendingStanding>({
  hasSent: flagOf,
  sampleUntil: timeOf,
  dailyCap: numberOf,
  countsOpens: flagOf,
  dayEndsAt: timeOf,
  sentThatDay: numberOf,
})

export const sendingStandingOf = (records: Records, workspace: string): SendingStanding =>
  normalizeStanding(records.get(standingPath(workspace)))

export const senderPath = (workspace: string): string => pathIn(workspace, 'mailSettings', 'sender')

/** Where a workspace or its sender is opened or closed. */
export const isSendingGate = (path: string): boolean =>
  /^workspaces\/[^/]+(?:\/mailSettings\/sender)?$/.test(path)

/** What keeps a workspace's e-mails back until it changes. */
export function heldReason(records: Records, workspace: string): CampaignWaitReason | undefined {
  const { suspended, brindlemail, brindlemailSending, sendingSetBy } = records.readOrEmpty(
    'workspaces',
    workspace,
  )
  if (suspended) return 'suspended'
  if (!brindlemail) return 'not_enabled'
  if (!brindlemailSending && sendingSetBy === 'admin') return 'closed'
  // Sending may have closed because of that.
  const { status } = records.readOrEmpty('mailSettings', senderPath(workspace))
  if (status === 'review') return 'review'
  if (status === 'suspended') return 'paused'
  return brindlemailSending ? undefined : 'closed'
}

/** How many e-mails a workspace may still send today, and every day. */
export function dailyRoom(
  { records, clock }: RecordServices,
  workspace: string,
): { cap: number; left: number } {
  const standing = sendingStandingOf(records, workspace)
  const { dailyCap: cap = USUAL_DAILY_CAP } = standing
  return { cap, left: Math.max(0, cap - sentToday(standing, clock.now())) }
}

const sentToday = ({ dayEndsAt, sentThatDay = 0 }: SendingStanding, now: number): number =>
  dayEndsAt && dayEndsAt.getTime() > now ? sentThatDay : 0

/** To commit with what was sent. */
export function sentTodayWrites(services: RecordServices, workspace: string, sent: number): Write[] {
  const { records, clock } = services
  const now = clock.now()
  const standing = sendingStandingOf(records, workspace)
  const before = sentToday(standing, now)
  const midnight = () => nextTime(now, zoneIn(records, workspace), { hour: 0, minute: 0 }, () => true)
  return [
    mergeRecord(standingPath(workspace), {
      dayEndsAt: before > 0 ? standing.dayEndsAt : midnight(),
      sentThatDay: before + sent,
    }),
    ...usageWrites(services, workspace, { emailsSent: sent }),
    ...mailDayWrites(services, { sent }),
  ]
}

/** The same time of the day, so many days later: nobody gets an e-mail at midnight because a new day begins. */
export function daysLater(from: number, zone: string, days: number): Date {
  const date = new TZDate(from, zone)
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate() + days]
  return new Date(new TZDate(year, month, day, date.getHours(), date.getMinutes(), zone).getTime())
}

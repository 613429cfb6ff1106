/*
 * Chooses the one sentence that tells where a campaign stands. The status decides first; while
 * preparing or sending, a reason for waiting can replace the usual line. Waits without an end time
 * are looked up before those with one, so each table serves only its own kind.
 */
import type { Campaign, CampaignWaitReason } from '../../../../../shared/mail/campaign.ts'
import { countText, formatNumbers } from '../../../i18n/countText.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'

type WaitTexts = Partial<Record<CampaignWaitReason, MessageKey>>

/**
 * Read only when the wait has no `until`. Several reasons may share a text.
 */
const UNTIMED_WAIT_TEXTS: WaitTexts = {
  review: 'mail.line.senderReview',
  paused: 'mail.line.senderReview',
  closed: 'mail.line.closed',
  not_enabled: 'mail.line.closed',
  suspended: 'mail.line.suspended',
}

/**
 * Read only while sending, for a wait that has an `until` to show as its date.
 */
const TIMED_WAIT_TEXTS: WaitTexts = {
  sample: 'mail.line.sample',
  ws_daily: 'mail.line.capWait',
  platform_daily: 'mail.line.capWait',
  wave: 'mail.line.wave',
}

export function campaignStatusLine(t: T, campaign: Campaign, zone: string): string {
  // The default applies only to an undefined `pauseReason`, so that the `paused` case always has a
  // key to build.
  const { status, scheduledAt, finishedAt, counts, pauseReason = 'admin', failReason } = campaign
  switch (status) {
    case 'scheduled':
      return t('mail.line.scheduled', { date: formatDateTime(scheduledAt, zone) })
    case 'preparing':
      return untimedWaitLine(t, campaign) ?? preparingLine(t, campaign, zone)
    case 'sending':
      return untimedWaitLine(t, campaign) ?? sendingLine(t, campaign, zone)
    case 'paused':
      return t(`mail.pause.${pauseReason}`)
    case 'sent': {
      // Clamped, so that a `failed` above `total` can't show a negative number of people.
      const reached = Math.max(0, counts.total - counts.failed)
      return countText(t, 'mail.line.sent', reached, { date: formatDateTime(finishedAt, zone) })
    }
    case 'failed':
      return t(failReason === 'no_recipients' ? 'mail.line.noRecipients' : 'mail.line.failed')
    case 'review':
    case 'cancelled':
      return t(`mail.line.${status}`)
    default:
      return ''
  }
}

/**
 * A wait with an end reads like a scheduled e-mail, with that end as its date.
 */
const preparingLine = (t: T, { send: { waiting } }: Campaign, zone: string): string =>
  waiting?.until
    ? t('mail.line.scheduled', { date: formatDateTime(waiting.until, zone) })
    : t('mail.line.preparing')

/**
 * Returns undefined for no wait, a timed wait or a reason that isn't in the table, and the
 * caller's `??` then moves on to the line for its status.
 */
function untimedWaitLine(t: T, { send: { waiting } }: Campaign): string | undefined {
  const line = waiting?.reason && !waiting.until ? UNTIMED_WAIT_TEXTS[waiting.reason] : undefined
  return line && t(line)
}

function sendingLine(t: T, { send: { waiting }, counts, prep }: Campaign, zone: string): string {
  const numbers = formatNumbers({ done: counts.total, total: prep.mailable })
  // Reasons that `UNTIMED_WAIT_TEXTS` doesn't have get this general text.
  if (waiting && !waiting.until) return t('mail.line.held', numbers)
  // No wait, or a timed one with a reason outside the table, gives the plain progress line, such
  // as "1,200 of 2,500 sent."
  const line = (waiting?.reason && TIMED_WAIT_TEXTS[waiting.reason]) ?? 'mail.line.sending'
  return t(line, { ...numbers, date: formatDateTime(waiting?.until, zone) })
}

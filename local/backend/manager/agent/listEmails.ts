/*
 * Answers which email campaigns fall within a period, as a short text in the member's language.
 * `listEmails` selects and sorts the campaigns, `formatEmail` makes a line of each, and
 * `describeStatus` supplies the part in parentheses. Times are compared in milliseconds and
 * converted to the workspace's zone only for display.
 */
import { shortText } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { type Campaign, type CampaignState, campaignTitle } from '../../../../shared/mail/campaign.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import type { Period } from '../../ai/parseTime.ts'
import { formatDayAndHour } from './formatTime.ts'
import type { Task } from './task.ts'

const MAX_EMAILS = 5

interface Texts {
  listTitle(count: number): string
  moreInCampaigns(count: number): string
  now: string
  unnamed: string
  scheduled(people: number): string
  reached(done: number, all: number): string
  paused: string
  inReview: string
  failed: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    listTitle: (count) => (count === 1 ? '1 email:' : `${count} emails:`),
    moreInCampaigns: (count) => `And ${count} more under Campaigns.`,
    now: 'Now',
    unnamed: 'An email without a name',
    scheduled: (people) => (people === 1 ? 'goes to 1 person' : `goes to about ${people} people`),
    // The plural follows `all`, not `done`: "1 of 5 people have it".
    reached: (done, all) => `${done} of ${all} ${all === 1 ? 'person has' : 'people have'} it`,
    paused: 'paused',
    inReview: 'waits until Brindlemark has looked at it',
    failed: 'did not go out',
  },
  sv: {
    listTitle: (count) => `${count} mejl:`,
    moreInCampaigns: (count) => `Och ${count} till under Utskick.`,
    now: 'Nu',
    unnamed: 'Ett mejl utan namn',
    scheduled: (people) => (people === 1 ? 'går till 1 person' : `går till ungefär ${people} personer`),
    reached: (done, all) => `${done} av ${all} ${all === 1 ? 'person' : 'personer'} har fått det`,
    paused: 'pausat',
    inReview: 'väntar på att Brindlemark tittar på det',
    failed: 'gick inte ut',
  },
}

const SENDING_STATES: (CampaignState | undefined)[] = ['review', 'preparing', 'sending', 'paused']
/**
 * A campaign with any other status, or with none, is left out of the answer.
 */
const LISTED_STATES: (CampaignState | undefined)[] = [...SENDING_STATES, 'scheduled', 'sent', 'failed']

/**
 * The actual start takes precedence over the planned time, for sorting and display as well as for
 * the period.
 */
const timeOf = ({ startedAt, scheduledAt }: Campaign) => timestampMs(startedAt ?? scheduledAt)

export function listEmails(task: Task, { from, to }: Pick<Period, 'from' | 'to'>): string {
  const texts = TEXTS[task.lang]
  const isNow = from <= task.now && task.now < to
  const emails = task.services.records
    .newestIn(task.path, 'campaigns')
    .filter((email) => {
      if (email.kind !== 'campaign' || !LISTED_STATES.includes(email.status)) return false
      const time = timeOf(email)
      // A campaign still on its way is listed whenever the period includes the present, even if it
      // started before `from` or has no usable time.
      return (isNow && SENDING_STATES.includes(email.status)) || (time >= Number(from) && time <= Number(to))
    })
    .sort((a, b) => timeOf(a) - timeOf(b))
  task.logTool('list_mail_campaigns', `(${emails.length})`)
  // The empty string tells the caller that nothing matched; the count has been logged by then.
  if (emails.length === 0) return ''
  // With 7 emails, the title says 7, five lines follow, and the last line mentions 2 more. With 5
  // or fewer, that line is dropped.
  const moreCount = emails.length - MAX_EMAILS
  const lines = emails.slice(0, MAX_EMAILS).map((email) => formatEmail(task, email))
  return [
    texts.listTitle(emails.length),
    ...lines,
    ...(moreCount > 0 ? [texts.moreInCampaigns(moreCount)] : []),
  ].join('\n')
}

/** Example: "**Friday 10:00** Autumn news (goes to about 800 people)". */
function formatEmail(task: Task, email: Campaign): string {
  const texts = TEXTS[task.lang]
  const time = timeOf(email)
  // A time of 0 counts as no time and is shown as "Now".
  const when = time ? formatDayAndHour(task.inWorkspaceZone(time), task.now, task.lang) : texts.now
  const name = shortText(campaignTitle(email), 70) || texts.unnamed
  return `**${when}** ${name} (${describeStatus(texts, email)})`
}

function describeStatus(texts: Texts, { status, counts, prep }: Campaign): string {
  // These three states are described without delivery counts. The remaining ones, including
  // `paused`, go on to the numbers below.
  if (status === 'scheduled') return texts.scheduled(prep.mailable)
  if (status === 'failed') return texts.failed
  if (status === 'review') return texts.inReview
  const done = Math.max(0, counts.total - counts.failed)
  // Keeps the total from falling below the number reached: with 100 in total, 3 failed and 90
  // mailable, the text says "97 of 97", not "97 of 90".
  const reached = texts.reached(done, Math.max(prep.mailable, done))
  return status === 'paused' ? `${texts.paused}, ${reached}` : reached
}

/*
 * Answers questions about what is planned, scheduled or already gone out in a period. The message
 * text decides two things: the period, and whether posts, emails or both are meant. A question
 * about emails alone is answered early; otherwise the posts and emails of the period come first,
 * then the drafts and the proposed week that still wait for approval. The helpers return an empty
 * string when they find nothing. `answer` drops such parts, and puts a sentence in their place if
 * neither posts nor emails remain.
 */
import { addYears, parseISO, startOfDay } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { isPlanClosed, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { createScheduleFilter } from '../../../../publishing/postRecord.ts'
import { type Period, parsePeriod } from '../../../ai/parseTime.ts'
import { isNotSkipped } from '../changes/weekItems.ts'
import { formatAccounts } from '../formatPost.ts'
import { formatDayAndHour, formatOnDay } from '../formatTime.ts'
import { listEmails } from '../listEmails.ts'
import { isPlanned, readPosts } from '../readRecords.ts'
import type { Ability, Task } from '../task.ts'

/**
 * The limit holds for posts and for drafts separately.
 */
const MAX_LINES = 10

interface Texts {
  /**
   * A single day has no fixed words here, because `formatOnDay` names it.
   */
  periods: Record<Exclude<Period['kind'], 'day'>, string>
  nothingWasPlanned(when: string): string
  nothingIsPlanned(when: string): string
  onlyDrafts(when: string): string
  listTitle(count: number, when: string): string
  moreInCalendar(count: number): string
  drafts: string
  proposedWeek(count: number): string
  noEmails(when: string): string
  /**
   * Keyed by the status of a post. A status without an entry, such as `scheduled`, adds nothing to
   * the line.
   */
  states: Partial<Record<string, string>>
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    periods: {
      todayAndTomorrow: 'today and tomorrow',
      weekend: 'at the weekend',
      lastWeek: 'last week',
      lastDays: 'in the last seven days',
      thisWeek: 'this week',
      nextWeek: 'next week',
      sevenDays: 'in the next seven days',
    },
    nothingWasPlanned: (when) => `Nothing was planned ${when}.`,
    onlyDrafts: (when) => `Nothing is scheduled ${when} yet.`,
    nothingIsPlanned: (when) =>
      `Nothing is scheduled ${when}. Ask "What should I post?" and I will write something.`,
    listTitle: (count, when) => `${count === 1 ? '1 post' : `${count} posts`} ${when}:`,
    moreInCalendar: (count) => `And ${count} more in the calendar.`,
    drafts: 'These wait for your approval, as drafts:',
    proposedWeek: (count) =>
      `The week that I have proposed waits for your approval, with ${count === 1 ? '1 post' : `${count} posts`}.`,
    // With an empty `when`, `trim` removes the space that `join` leaves, so the sentence ends in
    // "emails."
    noEmails: (when) => `${['I find no planned emails', when].join(' ').trim()}.`,
    states: { published: 'has gone out', partial: 'is missing on some channels', failed: 'did not go out' },
  },
  sv: {
    periods: {
      todayAndTomorrow: 'i dag och i morgon',
      weekend: 'i helgen',
      lastWeek: 'förra veckan',
      lastDays: 'de senaste sju dagarna',
      thisWeek: 'den här veckan',
      nextWeek: 'nästa vecka',
      sevenDays: 'de närmaste sju dagarna',
    },
    nothingWasPlanned: (when) => `Inget var planerat ${when}.`,
    onlyDrafts: (when) => `Inget är schemalagt ${when} än.`,
    nothingIsPlanned: (when) =>
      `Inget är schemalagt ${when}. Fråga ”Vad ska jag lägga upp?” så skriver jag något.`,
    // The Swedish noun has the same form for one and for many, so this needs no case for 1.
    listTitle: (count, when) => `${count} inlägg ${when}:`,
    moreInCalendar: (count) => `Och ${count} till i kalendern.`,
    drafts: 'De här väntar på ditt godkännande, som utkast:',
    proposedWeek: (count) => `Veckan som jag har föreslagit väntar på ditt godkännande, med ${count} inlägg.`,
    noEmails: (when) => `${['Jag hittar inga planerade mejl', when].join(' ').trim()}.`,
    states: { published: 'har gått ut', partial: 'saknas på några kanaler', failed: 'gick inte ut' },
  },
}

/**
 * `onlyAnswers` takes this ability out of `findRequestedAbilities` when `mayAsk` is false. If the
 * match is equally good, the abilities before it in `ABILITIES` win.
 */
export const calendar: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'calendar',
      'what plan',
      'planned',
      'scheduled',
      'coming up',
      'going out',
      'waiting go out',
      'goes out',
      'go out today',
      'week ahead',
      'happening',
      'what on week',
      'what on',
      'whats on',
      'what got on',
      'lined up',
      'anything on',
      'gap',
      'free day*',
      'everything for',
      'everything in',
      'emails way',
      'email way',
    ],
    sv: [
      'kalender*',
      'planerat',
      'inplanera*',
      'planerad',
      'planerade',
      'vad planen',
      'schemalag*',
      'på gång',
      'mer väntar',
      'går ut',
      'vad händer',
      'veckan som kommer',
      'vad kommer',
      'är tomt',
      'vad ligger',
      'ledig dag',
      'något på',
      'nåt på',
      'mejl* på väg',
    ],
  },
  answer(task) {
    const { lang, now, turn } = task
    const texts = TEXTS[lang]
    const period = parsePeriod(turn.text, now)
    const when = period.kind === 'day' ? formatOnDay(period.from, now, lang) : texts.periods[period.kind]
    const [mentionsPosts, mentionsEmails] = [MENTIONS_POSTS.test(turn.text), MENTIONS_EMAILS.test(turn.text)]
    if (mentionsEmails && !mentionsPosts) {
      // `parsePeriod` returns `sevenDays` if the text names no period. The answer then covers a whole year.
      const hasNoPeriod = period.kind === 'sevenDays'
      const to = hasNoPeriod ? addYears(now, 1) : period.to
      return { text: listEmails(task, { ...period, to }) || texts.noEmails(hasNoPeriod ? '' : when) }
    }
    // A question that names neither posts nor emails, such as "What is planned this week?", gets
    // both.
    const emails = mentionsPosts && !mentionsEmails ? '' : listEmails(task, period)
    const sections = [listPosts(task, period, when), emails].filter(Boolean)
    const drafts = [listDrafts(task, period), countProposed(task, period)].filter(Boolean).join('\n\n')
    // A period that is over is checked first, since the other two sentences speak of what is still
    // to come. `onlyDrafts` leaves out the offer to write something, because drafts or a proposed
    // week follow it.
    const nothing =
      period.to <= now ? texts.nothingWasPlanned : drafts ? texts.onlyDrafts : texts.nothingIsPlanned
    return {
      text: [...(sections.length > 0 ? sections : [nothing(when)]), drafts].filter(Boolean).join('\n\n'),
    }
  },
}

/**
 * `\b` would not do here, because it takes å, ä and ö for the end of a word. The lookarounds
 * accept only whole words, so "posted" counts and "poster" does not, while `\p{L}*` lets Swedish
 * compounds and endings through, such as "inlägget".
 */
const MENTIONS_POSTS = /(?<!\p{L})(?:post(?:s|ed)?|\p{L}*inlägg\p{L}*)(?!\p{L})/iu
const MENTIONS_EMAILS =
  /(?<!\p{L})(?:e-?mails?|newsletters?|\p{L}*mejl\p{L}*|nyhetsbrev\p{L}*|utskick\p{L}*)(?!\p{L})/iu

function listPosts(task: Task, { from, to }: Period, when: string): string {
  const texts = TEXTS[task.lang]
  const posts = readPosts(task, createScheduleFilter(from, to)).filter((post) => {
    const at = timestampMs(post.scheduledAt)
    return isPlanned(post) && at >= from.getTime() && at <= to.getTime()
  })
  if (posts.length === 0) return ''
  const lines = posts.slice(0, MAX_LINES).map((post) => formatPostLine(task, post))
  // With 14 posts, the title says 14, ten lines follow, and the last line tells of 4 more.
  const moreCount = posts.length - lines.length
  return [
    texts.listTitle(posts.length, when),
    ...lines,
    ...(moreCount > 0 ? [texts.moreInCalendar(moreCount)] : []),
  ].join('\n')
}

function listDrafts(task: Task, { from, to }: Period): string {
  // Drafts whose time has passed are left out: asked on a Wednesday about this week, the list
  // starts from now and not from Monday.
  const drafts = readPosts(task, createScheduleFilter(from, to)).filter(({ status, scheduledAt }) => {
    const at = timestampMs(scheduledAt)
    return status === 'draft' && at >= Math.max(from.getTime(), task.now.getTime()) && at <= to.getTime()
  })
  if (drafts.length === 0) return ''
  return [
    TEXTS[task.lang].drafts,
    ...drafts.slice(0, MAX_LINES).map((post) => formatPostLine(task, post)),
  ].join('\n')
}

function countProposed(task: Task, { from, to }: Period): string {
  // Only the newest plan matters. If it is closed, nothing counts as proposed, even if an older
  // plan is still open.
  const [latest] = task.services.records.newestIn(task.path, 'plans')
  const items = latest && !isPlanClosed(latest) ? latest.items.filter(isNotSkipped) : []
  // A `date` without a time means midnight. If `from` is 08:00 today, today's item would be missed
  // without `startOfDay`.
  const isInPeriod = ({ date }: PlanItem) => parseISO(date) >= startOfDay(from) && parseISO(date) <= to
  // One item within the period is enough, but the count is of the whole plan: a question about
  // Monday alone still tells of 2 posts if the other one is on Thursday.
  return items.some(isInPeriod) ? TEXTS[task.lang].proposedWeek(items.length) : ''
}

export function formatPostLine(task: Task, post: Post): string {
  const at = task.inWorkspaceZone(timestampMs(post.scheduledAt))
  const time = formatDayAndHour(at, task.now, task.lang)
  // A scheduled post on Facebook gets "(Facebook)", a published one "(Facebook, has gone out)".
  const details = [formatAccounts(task.services, task.path, post), TEXTS[task.lang].states[post.status ?? '']]
    .filter(Boolean)
    .join(', ')
  return `**${time}** ${shortText(post.baseText, 70)} (${details})`
}

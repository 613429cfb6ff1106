import { format } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import type { Language } from '../../../../language.ts'
import { capital } from '../../../capital.ts'
import { accountsOf } from '../postFacts.ts'
import { isPlanned, postsOf } from '../reading.ts'
import type { Ability, Task } from '../task.ts'
import { type Period, periodSaid } from '../timeSaid.ts'
import { dayTold, whenTold } from '../timeTold.ts'

const MAX_LINES = 10

interface Texts {
  periods: Record<Exclude<Period['kind'], 'day'>, string>
  /** Of days that are over. */
  nothing(when: string): string
  none(when: string): string
  some(count: number, when: string): string
  more(count: number): string
  states: Partial<Record<string, string>>
}

const TEXTS: Record<Language, Texts> = {
  en: {
    periods: {
      lastWeek: 'last week',
      lastDays: 'in the last seven days',
      thisWeek: 'this week',
      nextWeek: 'next week',
      sevenDays: 'in the next seven days',
    },
    nothing: (when) => `Nothing was planned ${when}.`,
    none: (when) => `Nothing is planned ${when}. Ask "What should I post?" and I will write something.`,
    some: (count, when) => `${count === 1 ? '1 post' : `${count} posts`} ${when}:`,
    more: (count) => `And ${count} more in the calendar.`,
    states: { published: 'has gone out', partial: 'is missing on some channels', failed: 'did not go out' },
  },
  sv: {
    periods: {
      lastWeek: 'förra veckan',
      lastDays: 'de senaste sju dagarna',
      thisWeek: 'den här veckan',
      nextWeek: 'nästa vecka',
      sevenDays: 'de närmaste sju dagarna',
    },
    nothing: (when) => `Inget var planerat ${when}.`,
    none: (when) => `Inget är planerat ${when}. Fråga ”Vad ska jag lägga upp?” så skriver jag något.`,
    some: (count, when) => `${count} inlägg ${when}:`,
    more: (count) => `Och ${count} till i kalendern.`,
    states: { published: 'har gått ut', partial: 'saknas på några kanaler', failed: 'gick inte ut' },
  },
}

/** What is planned, and what has become of it. */
export const calendar: Ability = {
  says: {
    en: [
      'calendar',
      'what plan',
      'planned',
      'scheduled',
      'coming up',
      'going out',
      'goes out',
      'go out today',
      'week ahead',
      'happening',
      'what on week',
      'what on today',
      'what on tomorrow',
    ],
    sv: [
      'kalender*',
      'planerat',
      'planerad',
      'planerade',
      'vad planen',
      'schemalag*',
      'på gång',
      'går ut',
      'vad händer',
      'veckan som kommer',
      'vad kommer',
    ],
  },
  answer(task) {
    const { lang, now, turn } = task
    const texts = TEXTS[lang]
    const period = periodSaid(turn.text, now)
    const when = period.kind === 'day' ? whenTold(period.from, now, lang) : texts.periods[period.kind]
    const posts = postsOf(task).filter((post) => {
      const at = timestampMs(post.scheduledAt)
      return isPlanned(post) && at >= period.from.getTime() && at <= period.to.getTime()
    })
    if (posts.length === 0) return { text: (period.to <= now ? texts.nothing : texts.none)(when) }
    const lines = posts.slice(0, MAX_LINES).map((post) => lineOf(task, post))
    const more = posts.length - lines.length
    return {
      text: [texts.some(posts.length, when), ...lines, ...(more > 0 ? [texts.more(more)] : [])].join('\n'),
    }
  },
}

/** "**Thursday 10:00** Fresh hair before the weekend (Instagram)". */
export function lineOf(task: Task, post: Post): string {
  const at = task.byClock(timestampMs(post.scheduledAt))
  const time = `${capital(dayTold(at, task.now, task.lang))} ${format(at, 'HH:mm')}`
  const facts = [accountsOf(task.services, task.path, post), TEXTS[task.lang].states[post.status ?? '']]
    .filter(Boolean)
    .join(', ')
  return `**${time}** ${shortText(post.baseText, 70)} (${facts})`
}

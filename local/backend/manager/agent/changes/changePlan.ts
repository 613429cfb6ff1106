import { addDays, format, parseISO, set, startOfDay, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isPlanClosed, PLAN_DAYS, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { findNamedDay } from '../../week/findNamedDay.ts'
import { formatWeekdays } from '../formatTime.ts'
import { countNamedDays, parseHour } from '../parseTime.ts'
import { buildPlanCard } from '../planCards.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChanges, notUnderstood } from './changeResult.ts'
import type { RequestedChange } from './knownChanges.ts'
import { applyRequest, type ChangeRequest, rewriteText } from './parseRequest.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'
import { compareTimes, isNotSkipped, moveToDays, setPostCount } from './weekItems.ts'

interface Texts {
  closed: string
  on(days: string): string
  at(hour: string): string
  count(count: number): string
  skipped: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    closed:
      'That week has been decided on already. Change its posts in the calendar, or ask me for a new week.',
    on: (days) => `Now on ${days}.`,
    at: (hour) => `Now at ${hour}.`,
    count: (count) => (count === 1 ? '1 post now.' : `${count} posts now.`),
    skipped: 'What I left out is still in the plan, marked as skipped.',
  },
  sv: {
    closed: 'Den veckan är redan bestämd. Ändra inläggen i kalendern, eller be mig om en ny vecka.',
    on: (days) => `Nu på ${days}.`,
    at: (hour) => `Nu klockan ${hour}.`,
    count: (count) => `${count} inlägg nu.`,
    skipped: 'Det jag tog bort finns kvar i planen som överhoppat.',
  },
}

interface Week {
  items: PlanItem[]
  /** The days that the request has named so far. */
  days: Date[]
  isOnlyTheseDays: boolean
  changes: string[]
}

export function changePlan(task: Task, card: ActionCard, request: ChangeRequest): ChangeResult {
  const { services, path, lang, now } = task
  const texts = TEXTS[lang]
  const planPath = recordPath(path, 'plans', card.link?.id)
  const plan = services.records.readOrEmpty('plans', planPath)
  const monday = startOfWeek(parseISO(plan.weekStart), { weekStartsOn: 1 })
  const upcomingDays = PLAN_DAYS.map((_, index) => addDays(monday, index)).filter(
    (day) => day >= startOfDay(now),
  )
  const initial: Week = { items: plan.items, days: [], isOnlyTheseDays: false, changes: [] }
  const { work, unknown } = applyRequest(request, initial, (week, change) =>
    applyChange(task, week, change, upcomingDays),
  )
  // Words that are no change to a plan may ask for something else, such as a new post. `isDone: false` lets another
  // ability answer them.
  if (isPlanClosed(plan)) return { isDone: unknown.length === 0, text: texts.closed }
  // Unlike "only on Tuesday", "on Tuesday" may mean one post of the week or all of them, so it is refused.
  if (work.days.length === 1 && !work.isOnlyTheseDays) unknown.push(task.turn.text)
  if (unknown.length > 0) return notUnderstood(task, 'plan', unknown)

  const hasDays = work.days.length > 0
  const changed = hasDays ? moveToDays(work.items, work.days) : work.items
  const [before, count] = [plan.items, changed].map((posts) => posts.filter(isNotSkipped).length) as [
    number,
    number,
  ]
  const changes = [
    ...work.changes,
    ...(hasDays ? [texts.on(formatWeekdays(work.days, lang))] : []),
    ...(count === before ? [] : [texts.count(count)]),
    ...(count < before ? [texts.skipped] : []),
  ]
  if (changes.length === 0) return { isDone: true, text: describeChanges(task, changes) }
  const items = changed.toSorted(compareTimes)
  task.writes.push(mergeRecord(planPath, { items, updatedAt: new Date(now.getTime()) }))
  replaceOlderCards(task, card)
  return {
    isDone: true,
    text: describeChanges(task, changes),
    cards: [buildPlanCard(task, { ...plan, items })],
  }
}

function applyChange(
  task: Task,
  week: Week,
  change: RequestedChange,
  upcomingDays: Date[],
): Week | undefined {
  switch (change.kind) {
    case 'when':
      return setTimes(task, week, change, upcomingDays)
    case 'count':
      return change.count <= week.items.length
        ? { ...week, items: setPostCount(week.items, change.count) }
        : undefined
    case 'text':
      return rewriteTexts(task, week, change)
    default:
      return undefined
  }
}

const findDay = (words: string, days: Date[]): Date | undefined => days[findNamedDay(words, days)]

function setTimes(
  { lang }: Task,
  week: Week,
  { when, isOnly }: Extract<RequestedChange, { kind: 'when' }>,
  upcomingDays: Date[],
): Week | undefined {
  const { items, days, changes } = week
  const [day, hour] = [findDay(when, upcomingDays), parseHour(when)]
  if (!day && countNamedDays(when) > 0) return undefined
  const time = hour && format(set(0, hour), 'HH:mm')
  return {
    items: time ? items.map((item) => ({ ...item, time })) : items,
    days: day ? [...days, day] : days,
    isOnlyTheseDays: isOnly || week.isOnlyTheseDays,
    changes: time ? [...changes, TEXTS[lang].at(time)] : changes,
  }
}

function rewriteTexts(task: Task, week: Week, change: RequestedChange): Week {
  const changes: string[] = []
  const items = week.items.map((item) => {
    const { text, hashtags } = item
    const changed = rewriteText(task, { text, hasHashtags: hashtags.length > 0, changes: [] }, change)
    if (!changed) return item
    changes.push(...changed.changes)
    return { ...item, text: changed.text, hashtags: changed.hasHashtags ? hashtags : [] }
  })
  return { ...week, items, changes: [...week.changes, ...changes.slice(0, 1)] }
}

import { addDays, format, parseISO, set, startOfDay, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isPlanClosed, PLAN_DAYS, type PlanItem, resultFor } from '../../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { mergeRecord, patchRecord } from '../../../../documents/records.ts'
import { findNamedDay } from '../../week/findNamedDay.ts'
import { formatWeekdays } from '../formatTime.ts'
import { countNamedDays, parseHour } from '../parseTime.ts'
import { buildPlanCard } from '../planCards.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChanges, notUnderstood } from './changeResult.ts'
import type { RequestedChange } from './knownChanges.ts'
import { applyRequest, type ChangeRequest, rewriteText } from './parseRequest.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'
import { byTime, isKept, limitCount, moveToDays } from './weekItems.ts'

interface Texts {
  closed: string
  on(days: string): string
  at(hour: string): string
  count(count: number): string
  left: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    closed:
      'That week has been decided on already. Change its posts in the calendar, or ask me for a new week.',
    on: (days) => `Now on ${days}.`,
    at: (hour) => `Now at ${hour}.`,
    count: (count) => (count === 1 ? '1 post now.' : `${count} posts now.`),
    left: 'What I left out is still in the plan, marked as skipped.',
  },
  sv: {
    closed: 'Den veckan är redan bestämd. Ändra inläggen i kalendern, eller be mig om en ny vecka.',
    on: (days) => `Nu på ${days}.`,
    at: (hour) => `Nu klockan ${hour}.`,
    count: (count) => `${count} inlägg nu.`,
    left: 'Det jag tog bort finns kvar i planen som överhoppat.',
  },
}

/** The posts of a week while a request is applied to them. */
interface Week {
  items: PlanItem[]
  /** The days that the request has named so far. */
  days: Date[]
  /** Whether the request says "only" these days. */
  isOnly: boolean
  /** One sentence for each change, to confirm it. */
  changes: string[]
}

export function changePlan(task: Task, card: ActionCard, request: ChangeRequest): ChangeResult {
  const { services, path, lang, now } = task
  const texts = TEXTS[lang]
  const planPath = recordPath(path, 'plans', card.link?.id)
  const plan = services.records.readOrEmpty('plans', planPath)
  // Items that have become posts already are changed as posts, not here.
  const waiting = plan.items.filter(({ id }) => !resultFor(plan, id))
  const isDecided = waiting.length === 0 || isPlanClosed(plan)
  const monday = startOfWeek(parseISO(plan.weekStart), { weekStartsOn: 1 })
  const coming = PLAN_DAYS.map((_, index) => addDays(monday, index)).filter((day) => day >= startOfDay(now))
  const begun: Week = { items: isDecided ? plan.items : waiting, days: [], isOnly: false, changes: [] }
  const { work, unknown } = applyRequest(request, begun, (week, wish) => withWish(task, week, wish, coming))
  // `isDone` must be false for an order such as "write a post about soup", so that another ability can answer it.
  if (isDecided) return { isDone: unknown.length === 0, text: texts.closed }
  // In a week, "Tuesday" alone may mean one post or all of them, so it is refused.
  if (work.days.length === 1 && !work.isOnly) unknown.push(task.turn.text)
  if (unknown.length > 0) return notUnderstood(task, 'plan', unknown)

  const hasDays = work.days.length > 0
  const changed = hasDays ? moveToDays(work.items, work.days) : work.items
  const [before, count] = [waiting, changed].map((posts) => posts.filter(isKept).length) as [number, number]
  const changes = [
    ...work.changes,
    ...(hasDays ? [texts.on(formatWeekdays(work.days, lang))] : []),
    ...(count === before ? [] : [texts.count(count)]),
    ...(count < before ? [texts.left] : []),
  ]
  if (changes.length === 0) return { isDone: true, text: describeChanges(task, changes) }
  const items = [...plan.items.filter((item) => !waiting.includes(item)), ...changed].toSorted(byTime)
  const replaced = waiting.map(({ id }) => ({ path: ['edits', id], value: undefined }))
  task.writes.push(
    // The members' edits are already merged into `items`. Left in `edits`, they would override this change.
    patchRecord(planPath, replaced),
    mergeRecord(planPath, { items, updatedAt: new Date(now.getTime()) }),
  )
  replaceOlderCards(task, card)
  return {
    isDone: true,
    text: describeChanges(task, changes),
    cards: [buildPlanCard(task, { ...plan, items })],
  }
}

function withWish(task: Task, week: Week, wish: RequestedChange, coming: Date[]): Week | undefined {
  switch (wish.kind) {
    case 'when':
      return withTime(task, week, wish, coming)
    case 'count':
      // "Seven posts" is refused if fewer were proposed.
      return wish.count <= week.items.length
        ? { ...week, items: limitCount(week.items, wish.count) }
        : undefined
    case 'text':
      return withTexts(task, week, wish)
    default:
      return undefined
  }
}

const dayIn = (words: string, days: Date[]): Date | undefined => days[findNamedDay(words, days)]

/** Sets the day or the hour of the posts. */
function withTime(
  { lang }: Task,
  week: Week,
  { when, isOnly }: Extract<RequestedChange, { kind: 'when' }>,
  coming: Date[],
): Week | undefined {
  const { items, days, changes } = week
  const [day, hour] = [dayIn(when, coming), parseHour(when)]
  if (!day && countNamedDays(when) > 0) return undefined
  const time = hour && format(set(0, hour), 'HH:mm')
  return {
    items: time ? items.map((item) => ({ ...item, time })) : items,
    days: day ? [...days, day] : days,
    isOnly: isOnly || week.isOnly,
    changes: time ? [...changes, TEXTS[lang].at(time)] : changes,
  }
}

function withTexts(task: Task, week: Week, wish: RequestedChange): Week {
  const changes: string[] = []
  const items = week.items.map((item) => {
    const changed = rewriteText(task, { text: item.text, changes: [] }, wish)
    changes.push(...(changed?.changes ?? []))
    return { ...item, text: changed?.text ?? item.text }
  })
  return { ...week, items, changes: [...week.changes, ...changes.slice(0, 1)] }
}

import { addDays, format, parseISO, set, startOfDay, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isPlanClosed, PLAN_DAYS, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { detectTextLanguage } from '../../../../detectTextLanguage.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { findNamedDay } from '../../../ai/findNamedDay.ts'
import { applyChanges, parseChanges } from '../../../ai/parseChanges.ts'
import { parseHour } from '../../../ai/parseTime.ts'
import { removeHashtags } from '../../../ai/rewriteText.ts'
import { applyTextChange, type TextChange } from '../../../ai/textCommands.ts'
import { formatWeekdays } from '../formatTime.ts'
import { buildPlanCard } from '../planCards.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChange } from './changeResult.ts'
import { PLAN_COMMANDS, type PlanChange } from './planCommands.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'
import { compareTimes, isOn, moveTo, moveToDays, setPostCount } from './weekItems.ts'

const TEXTS: Record<MainLanguage, { closed: string; noPost(day: string): string }> = {
  en: {
    closed:
      'That week has been decided on already. Change its posts in the calendar, or ask me for a new week.',
    noPost: (day) => `The week has no post on ${day}.`,
  },
  sv: {
    closed: 'Den veckan är redan bestämd. Ändra inläggen i kalendern, eller be mig om en ny vecka.',
    noPost: (day) => `Veckan har inget inlägg på ${day}.`,
  },
}

interface Week {
  items: PlanItem[]
  /** The days that the request has named so far, as in "only Tuesday and Friday". */
  days: Date[]
  /** Days without a post, although the request wants to change one there. */
  emptyDays: Date[]
}

export function changePlan(task: Task, card: ActionCard): ChangeResult {
  const { services, path, lang, now, turn } = task
  const planPath = recordPath(path, 'plans', card.link?.id)
  const plan = services.records.readOrEmpty('plans', planPath)
  const monday = startOfWeek(parseISO(plan.weekStart), { weekStartsOn: 1 })
  const upcomingDays = PLAN_DAYS.map((_, index) => addDays(monday, index)).filter(
    (day) => day >= startOfDay(now),
  )
  const clauses = parseChanges(turn.text, PLAN_COMMANDS)
  const { work, unknown } = applyChanges(
    clauses,
    { items: plan.items, days: [], emptyDays: [] } as Week,
    (week, change) => applyChange(task, week, change, upcomingDays),
  )
  const isDone = unknown.length < clauses.length
  if (!isDone) return describeChange(task, { isDone, unknown })
  if (isPlanClosed(plan)) return { isDone, unknown, text: TEXTS[lang].closed }
  const missing = work.emptyDays.map((day) => TEXTS[lang].noPost(formatWeekdays([day], lang))).join(' ')
  const items = (work.days.length > 0 ? moveToDays(work.items, work.days) : work.items).toSorted(compareTimes)
  if (JSON.stringify(items) === JSON.stringify(plan.items))
    return missing ? { isDone, unknown, text: missing } : describeChange(task, { isDone, unknown })
  task.writes.push(mergeRecord(planPath, { items, updatedAt: new Date(now.getTime()) }))
  replaceOlderCards(task, card)
  const changed = describeChange(task, { isDone, unknown, cards: [buildPlanCard(task, { ...plan, items })] })
  return { ...changed, text: `${changed.text} ${missing}`.trim() }
}

/** Undefined if the change is impossible. */
function applyChange(task: Task, week: Week, change: PlanChange, upcomingDays: Date[]): Week | undefined {
  const { items, days } = week
  switch (change.kind) {
    case 'item': {
      const day = upcomingDays[findNamedDay(change.day, upcomingDays)]
      if (!day) return undefined
      const item = items.find((one) => isOn(one, day))
      if (!item) return { ...week, emptyDays: [...week.emptyDays, day] }
      const changed = changeItem(task, item, change.change, upcomingDays)
      return changed && { ...week, items: items.map((one) => (one === item ? changed : one)) }
    }
    case 'only':
    case 'when': {
      const [day, time] = parseWhen(change.when, upcomingDays)
      // "On Tuesday" may mean one post or all of them. In "only Tuesday and Friday", Friday is clear.
      if (day ? change.kind === 'when' && days.length === 0 : !time) return undefined
      return {
        ...week,
        items: time ? items.map((item) => ({ ...item, time })) : items,
        days: day ? [...days, day] : days,
      }
    }
    case 'count':
      return change.count <= items.length ? { ...week, items: setPostCount(items, change.count) } : undefined
    case 'text':
      // The member's own words belong to one post, not to each of them.
      return change.words
        ? undefined
        : { ...week, items: items.map((item) => rewriteItem(task, item, change) ?? item) }
    default:
      return undefined
  }
}

function parseWhen(when: string, days: Date[]): [day: Date | undefined, time: string | undefined] {
  const hour = parseHour(when)
  return [days[findNamedDay(when, days)], hour && format(set(0, hour), 'HH:mm')]
}

function changeItem(
  task: Task,
  item: PlanItem,
  change: Extract<PlanChange, { kind: 'item' }>['change'],
  upcomingDays: Date[],
): PlanItem | undefined {
  if (change.kind === 'skip') return { ...item, decision: 'skipped' }
  if (change.kind === 'text') return rewriteItem(task, item, change)
  if (change.kind !== 'when') return undefined
  const [day, time] = parseWhen(change.when, upcomingDays)
  return day || time ? { ...(day ? moveTo(item, day) : item), time: time ?? item.time } : undefined
}

function rewriteItem({ postLang }: Task, item: PlanItem, change: TextChange): PlanItem | undefined {
  const text = applyTextChange(item.text, change, detectTextLanguage(item.text) ?? postLang)
  const hashtags = change.rewrite === removeHashtags ? [] : item.hashtags
  return text === undefined ? undefined : { ...item, text, hashtags }
}

/*
 * Changes a proposed week as a chat message asks: it moves the posts to other days, sets one hour
 * for them or drops some from the end. The stored plan is read afresh, and a closed or empty one
 * is refused before the message is read. If the message holds nothing that can be done here, the
 * answer says so and nothing is written. Otherwise the new items are queued as a write, the old
 * card is set aside and a new card shows the same items.
 */
import { addDays, format, parseISO, set, startOfWeek } from 'date-fns'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import {
  isPlanClosed,
  normalizePlan,
  PLAN_DAYS,
  type PlanItem,
} from '../../../../../shared/manager/weekPlan.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import { dayNamedIn } from '../../week/dayNamedIn.ts'
import type { Answer } from '../answer.ts'
import { countSaid } from '../numberSaid.ts'
import { planCard } from '../planCards.ts'
import type { Task } from '../task.ts'
import { hourSaid } from '../timeSaid.ts'
import { isHeard } from '../understanding.ts'
import { setAside } from './setAside.ts'

const TEXTS: Record<Language, Record<'done' | 'closed' | 'open', string>> = {
  en: {
    done: 'Done. This is the week now.',
    closed:
      'That week has been decided on already. Change its posts in the calendar, or ask me for a new week.',
    open: 'In a week I can change the days, the hour and how many posts there are. Open the plan and change the rest there. It waits as it was.',
  },
  sv: {
    done: 'Klart. Så här ser veckan ut nu.',
    closed: 'Den veckan är redan bestämd. Ändra inläggen i kalendern, eller be mig om en ny vecka.',
    open: 'I en vecka kan jag ändra dagarna, klockslaget och hur många inlägg det är. Öppna planen och ändra resten där. Den väntar som den var.',
  },
}

const FEWER = { en: ['fewer', 'less'], sv: ['färre', 'mindre'] }

/** Other days, another hour or fewer posts. The rest is for the plan's own screen. */
export function changePlan(task: Task, card: ActionCard): Answer {
  const { services, path, turn, lang, now } = task
  const texts = TEXTS[lang]
  const planPath = `${path}/plans/${card.link?.id}`
  const plan = normalizePlan(services.records.get(planPath), card.link?.id ?? '')
  if (plan.items.length === 0 || isPlanClosed(plan)) return { text: texts.closed }
  // Starts from the Monday of the plan's week, so that a date and its name in PLAN_DAYS share an
  // index.
  const week = PLAN_DAYS.map((_, index) =>
    addDays(startOfWeek(parseISO(plan.weekStart), { weekStartsOn: 1 }), index),
  )
  // Filtering the week puts the days in calendar order, whatever order they were named in.
  const days = week.filter((day) => dayNamedIn(turn.text, [day]) >= 0)
  const hour = hourSaid(turn.text)
  const fewer = isHeard(FEWER, turn.text) ? plan.items.length - 1 : undefined
  // With an hour in the message, a number is not read as a count. Of 3 posts, "fewer" gives 2; two
  // named days without a number also give 2.
  const count = (hour ? undefined : countSaid(turn.text)) ?? fewer ?? (days.length || plan.items.length)
  if (days.length === 0 && !hour && count >= plan.items.length) return { text: texts.open }

  const items = plan.items.slice(0, Math.max(1, count)).map((item, index): PlanItem => {
    // Posts take the days in turn: with two days, the third post gets the first day again. Without
    // days the index is NaN, so the day is undefined and the post keeps its date.
    const day = days[index % days.length]
    return {
      ...item,
      ...(day && { date: format(day, 'yyyy-MM-dd'), weekday: PLAN_DAYS[week.indexOf(day)] }),
      ...(hour && { time: format(set(0, hour), 'HH:mm') }),
    }
  })
  task.writes.push(mergeRecord(planPath, { items, updatedAt: new Date(now.getTime()) }))
  setAside(task, card)
  return { text: texts.done, cards: [planCard(task, { ...plan, items })] }
}

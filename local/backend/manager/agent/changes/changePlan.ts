/*
 * Changes a proposed week of posts as a chat message asks. The message is split into clauses,
 * which are applied in turn to a Week value, so a later clause sees the items, the named post and
 * the chosen days that earlier ones left. A helper that returns undefined marks its clause as
 * impossible, while the others still count. The saved plan stays untouched until the end, where a
 * result that differs from it is queued as one write and shown on a new card.
 */
import { addDays, format, parseISO, set, startOfDay, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { isPlanClosed, PLAN_DAYS, type PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { detectTextLanguage } from '../../../../detectTextLanguage.ts'
import { mergeRecord, newId } from '../../../../documents/records.ts'
import { findNamedDay } from '../../../ai/findNamedDay.ts'
import { applyChanges, parseChanges } from '../../../ai/parseChanges.ts'
import { parseHour } from '../../../ai/parseTime.ts'
import { removeHashtags } from '../../../ai/rewriteText.ts'
import { applyTextChange, type TextChange } from '../../../ai/textCommands.ts'
import { loadHouseStyle } from '../../../brand/loadHouseStyle.ts'
import { isAbout } from '../../week/isAbout.ts'
import { listGeneralTopics } from '../../week/listTopics.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { buildPlanCard, type PlanCard } from '../planCards.ts'
import { readBrand, readPosts } from '../readRecords.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChange } from './changeResult.ts'
import { replaceTopics } from './findCard.ts'
import {
  type ItemChange,
  NAME_COMMAND,
  PLAN_COMMANDS,
  type PlanChange,
  readPlanRemark,
} from './planCommands.ts'
import { buildNewText } from './postCommands.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'
import { splitByDay } from './splitByDay.ts'
import { compareTimes, isNotSkipped, moveTo, moveToDays, setPostCount } from './weekItems.ts'

const TEXTS: Record<MainLanguage, { closed: string; examples: string; noPost(which: string): string }> = {
  en: {
    closed:
      'That week has been decided on already. Change its posts in the calendar, or ask me for a new week.',
    examples:
      'Here I have no AI, so tell me exactly what to change, for example:\n- "Monday: we open at 8 now"\n- "Move Friday to Saturday"\n- "All of them shorter"',
    noPost: (which) => `I do not find ${which} in this week.`,
  },
  sv: {
    closed: 'Den veckan är redan bestämd. Ändra inläggen i kalendern, eller be mig om en ny vecka.',
    examples:
      'Här har jag ingen AI, så säg precis vad jag ska ändra, till exempel:\n- ”Måndag: vi öppnar klockan 8 nu”\n- ”Flytta fredag till lördag”\n- ”Alla kortare”',
    noPost: (which) => `Jag hittar inte ${which} i den här veckan.`,
  },
}

/** "The last post" has the index -1. */
const POSITIONS: [name: RegExp, index: number][] = [
  [/first|första/i, 0],
  [/second|middle|andra|mitten/i, 1],
  [/third|tredje/i, 2],
  [/last|sista/i, -1],
]

/**
 * The state that passes from clause to clause. Each change returns a copy, so a clause that fails
 * leaves the state before it intact.
 */
interface Week {
  items: PlanItem[]
  /** The days that the request has named so far, as in "only Tuesday and Friday". */
  days: Date[]
  /** The id of the post that the request has just named, as in "make Friday's post shorter and move it to Saturday". */
  itemId?: string
  /** What the request wants to change, but isn't there, such as "Sunday's post". */
  missing: string[]
  /** The posts before the last change. */
  previous?: PlanItem[]
}

/** "The open day one" becomes "Saturday's post" if that post is about the open day. */
const nameDays = (text: string, items: PlanItem[]): string =>
  replaceTopics(text, (words, topic) => {
    const item = items.filter(isNotSkipped).find((one) => isAbout(topic, one.text))
    return item ? `${format(parseISO(item.date), 'EEEE')}'s post` : words
  })

export function changePlan(task: Task, card: PlanCard, isRemark: boolean): ChangeResult {
  const { services, path, lang, now, turn } = task
  const planPath = recordPath(path, 'plans', card.link?.id)
  const plan = services.records.readOrEmpty('plans', planPath)
  // The week is counted from Monday, while date-fns would start it on Sunday by default.
  const monday = startOfWeek(parseISO(plan.weekStart), { weekStartsOn: 1 })
  // Days before today are dropped, so no post can be moved or added to them. Today itself stays,
  // because it is compared with the start of the day.
  const upcomingDays = PLAN_DAYS.map((_, index) => addDays(monday, index)).filter(
    (day) => day >= startOfDay(now),
  )
  const text = nameDays(turn.text, plan.items)
  const byDay = splitByDay(text)
  // A remark in which splitByDay finds nothing to split is read as a whole by readPlanRemark. In
  // an ordinary request, NAME_COMMAND takes part only if a full stop or comma followed by a space
  // shows that there may be several clauses.
  const clauses = isRemark
    ? byDay === text
      ? readPlanRemark(text)
      : parseChanges(byDay, PLAN_COMMANDS)
    : parseChanges(text, /[.,] /.test(text) ? [...PLAN_COMMANDS, NAME_COMMAND] : PLAN_COMMANDS)
  const { work, unknown } = applyChanges(
    clauses,
    { items: plan.items, days: [], missing: [], previous: card.previous } as Week,
    (week, change) => applyChange(task, week, change, upcomingDays),
  )
  // One understood clause is enough: with 3 clauses and 2 unknown ones this is true. Without any
  // clauses it is false.
  const isDone = unknown.length < clauses.length
  if (!isDone && isRemark) return { isDone, unknown, text: TEXTS[lang].examples }
  if (!isDone) return describeChange(task, { isDone, unknown })
  // Checked only after parsing, so a message that wasn't understood gets examples even if the week
  // is closed.
  if (isPlanClosed(plan)) return { isDone, unknown, text: TEXTS[lang].closed }
  const missing = work.missing.map((which) => TEXTS[lang].noPost(task.quote(which))).join(' ')
  // The chosen days are applied once, after all clauses, so they also cover posts that a later
  // clause adds. Sorting makes a copy and puts added or moved posts in their place.
  const items = (work.days.length > 0 ? moveToDays(work.items, work.days) : work.items).toSorted(compareTimes)
  // Compares the contents, because the changes build new objects even when the values stay equal.
  // Setting 09:00 on a post already at 09:00 therefore causes no write and no new card.
  if (JSON.stringify(items) === JSON.stringify(plan.items))
    return missing ? { isDone, unknown, text: missing } : describeChange(task, { isDone, unknown })
  task.writes.push(mergeRecord(planPath, { items, updatedAt: new Date(now.getTime()) }))
  replaceOlderCards(task, card)
  // The old items go onto the card, which is where the next request's undo finds them.
  const newCard = { ...buildPlanCard(task, { ...plan, items }), previous: plan.items }
  const changed = describeChange(task, { isDone, unknown, cards: [newCard] })
  return { ...changed, text: `${changed.text} ${missing}`.trim() }
}

/** Undefined if the change is impossible. */
function applyChange(task: Task, week: Week, change: PlanChange, upcomingDays: Date[]): Week | undefined {
  const { items, itemId } = week
  // Replaces one post and remembers its id for the clauses that follow. A skipped post is
  // forgotten, so that "it" can't refer to it. The item must come from the current list, because
  // it is found by identity.
  const changeOne = (item: PlanItem, itemChange: ItemChange): Week | undefined => {
    const changed = changeItem(task, item, itemChange, upcomingDays)
    return (
      changed && {
        ...week,
        items: items.map((one) => (one === item ? changed : one)),
        itemId: itemChange.kind === 'skip' ? undefined : item.id,
      }
    )
  }
  // Looked up by id, because an earlier clause may have replaced the object with a changed copy.
  const named = items.find(({ id }) => id === itemId)
  if (named && (change.kind === 'when' || change.kind === 'text' || change.kind === 'accounts'))
    return changeOne(named, change)
  switch (change.kind) {
    case 'item': {
      const { which, words } = change
      const itemChange = change.change.kind === 'text' ? { ...change.change, words } : change.change
      if (!which) return named && changeOne(named, itemChange)
      // Skipped posts don't count for positions. If Monday is skipped and Wednesday and Friday
      // remain, "the first" is Wednesday and "the last", index -1, is Friday.
      const included = items.filter(isNotSkipped)
      const [, position] = POSITIONS.find(([name]) => name.test(which)) ?? []
      // Without a position, the words must name the weekday or date of a post. Each post is tested
      // against its own date alone, so posts on days that have passed are found too.
      const item =
        position === undefined
          ? included.find(({ date }) => findNamedDay(which, [parseISO(date)]) >= 0)
          : included.at(position)
      if (item) return changeOne(item, itemChange)
      // "Saturday should be about the open day"
      const added = itemChange.words && addItem(task, week, which, itemChange, upcomingDays)
      // Returning a week instead of undefined counts the clause as understood, so the reply can
      // say which post wasn't found.
      return added || { ...week, missing: [...week.missing, which] }
    }
    case 'when': {
      const [day, time] = parseWhen(change.when, upcomingDays)
      // "On Tuesday" may mean one post or all of them.
      return day || !time ? undefined : { ...week, items: items.map((item) => ({ ...item, time })) }
    }
    case 'add': {
      // Takes the first general topic whose text no post of the week has yet, skipped posts
      // included.
      const [general] = listGeneralTopics(
        [],
        readBrand(task).industry,
        readPosts(task),
        task.postLang,
      ).filter(({ text }) => items.every((other) => other.text !== text))
      const newText = change.topic
        ? buildNewText(change.topic)
        : { kind: 'text' as const, rewrite: () => general?.text }
      return addItem(task, week, change.day, newText, upcomingDays)
    }
    case 'undo':
      // Also discards what earlier clauses of the same request have changed.
      return week.previous && { ...week, items: week.previous }
    case 'days': {
      // Names without an upcoming day drop out, and the length check then rejects the whole
      // clause. On a Thursday, "only Tuesday and Friday" gives 1 date for 2 names and changes
      // nothing.
      const named = change.days.flatMap((name) => upcomingDays[findNamedDay(name, upcomingDays)] ?? [])
      return named.length === change.days.length ? { ...week, days: named } : undefined
    }
    case 'swap': {
      const [one, other] = change.days.map((name) =>
        items.filter(isNotSkipped).find(({ date }) => findNamedDay(name, [parseISO(date)]) >= 0),
      )
      if (!one || !other) return undefined
      // Only the place in the week is exchanged. Text, accounts and id stay with their post.
      const placeOf = ({ date, weekday, time }: PlanItem) => ({ date, weekday, time })
      return {
        ...week,
        items: items.map((item) =>
          item === one
            ? { ...one, ...placeOf(other) }
            : item === other
              ? { ...other, ...placeOf(one) }
              : item,
        ),
      }
    }
    case 'count':
      // A count can't exceed the posts that the plan holds, skipped ones included: with 5 items, 3
      // is accepted and 6 is impossible.
      return change.count <= items.length ? { ...week, items: setPostCount(items, change.count) } : undefined
    case 'text':
    case 'accounts': {
      // The member's own words belong to one post, not to each of them.
      if (change.words) return undefined
      // One post that can be changed is enough. The others stay as they are.
      const changed = items.map((item) => changeItem(task, item, change, upcomingDays))
      return changed.some(Boolean)
        ? { ...week, items: items.map((item, index) => changed[index] ?? item) }
        : undefined
    }
    default:
      return undefined
  }
}

/** Undefined if `when` names no upcoming day. */
function addItem(
  task: Task,
  week: Week,
  when: string,
  text: ItemChange,
  upcomingDays: Date[],
): Week | undefined {
  // The first post is the model for accounts, hashtags and, if the request names no hour, the
  // time. An empty week has no model, so nothing can be added.
  const [like] = week.items
  const [day, time] = parseWhen(when, upcomingDays)
  if (!like || !day) return undefined
  const { channelIds, hashtags } = like
  const item = {
    id: newId(),
    date: '',
    time: time ?? like.time,
    channelIds,
    hashtags,
    mediaIds: [],
    text: '',
  }
  // The empty date is filled by moveTo before the text is written. If the text can't be made, no
  // post is added.
  const added = changeItem(task, moveTo(item, day), text, upcomingDays)
  // Remembering the new id lets a following "at 10" apply to this post alone.
  return added && { ...week, items: [...week.items, added], itemId: added.id }
}

function parseWhen(when: string, days: Date[]): [day: Date | undefined, time: string | undefined] {
  const hour = parseHour(when)
  // The epoch only serves as a carrier for the hour: 9 hours and 30 minutes become "09:30", the
  // form in which posts keep their time.
  return [days[findNamedDay(when, days)], hour && format(set(0, hour), 'HH:mm')]
}

function changeItem(
  task: Task,
  item: PlanItem,
  change: ItemChange,
  upcomingDays: Date[],
): PlanItem | undefined {
  // The post stays in the list with a mark, so the code that picks posts by name has to filter it
  // out.
  if (change.kind === 'skip') return { ...item, decision: 'skipped' }
  if (change.kind === 'text') return rewriteItem(task, item, change)
  if (change.kind === 'accounts') {
    const { onlyIds, excludedIds = [], problem } = findNamedAccounts(task, change.accounts, item.channelIds)
    // "Only" replaces the accounts, otherwise the excluded ones are removed: a and b without b
    // leaves a.
    const channelIds = onlyIds ?? item.channelIds.filter((id) => !excludedIds.includes(id))
    return problem ? undefined : { ...item, channelIds }
  }
  if (change.kind !== 'when') return undefined
  const [day, time] = parseWhen(change.when, upcomingDays)
  // Either part is enough. "Saturday" keeps the old time, and "at 10" keeps the old date.
  return day || time ? { ...(day ? moveTo(item, day) : item), time: time ?? item.time } : undefined
}

function rewriteItem(
  { services, path, postLang }: Task,
  item: PlanItem,
  change: TextChange,
): PlanItem | undefined {
  const text = applyTextChange(item.text, change, detectTextLanguage(item.text) ?? postLang)
  // Hashtags have a field of their own, so rewriting the text can't remove them. The command is
  // recognised by comparing the function itself, so it must be passed on unwrapped.
  const hashtags = change.rewrite === removeHashtags ? [] : item.hashtags
  return text === undefined
    ? undefined
    : { ...item, text: loadHouseStyle(services, path).applyRules(text), hashtags }
}

/*
 * Tells what became of a decided week plan, and builds the writes that put this on its card in the
 * chat. The approved posts are listed first, each with its time and a short text, and then come
 * sentences about how many were scheduled or left as drafts, and why. The card's writes reuse
 * those same lines, so the chat says what any other reader of the list is told. Nothing is stored
 * here: the caller gets the writes.
 */
import { TZDate } from '@date-fns/tz'
import { shortText } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { normalizeManagerMessage } from '../../../../shared/manager/agent.ts'
import type { PlanItem, PlanResult, WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { parseId } from '../../../../shared/stored.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { capitalize } from '../../capitalize.ts'
import { formatWeekdayAndHour } from '../agent/formatTime.ts'
import { parseLocalTime } from './parseLocalTime.ts'

interface Texts {
  discarded: string
  scheduled(count: number): string
  drafts(count: number, problems: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    discarded: 'The week was thrown away. Nothing of it was scheduled.',
    scheduled: (count) => `${count === 1 ? '1 post is' : `${count} posts are`} in the calendar.`,
    // `problems` is already one string, since the drafts' reasons are joined into this sentence.
    drafts: (count, problems) =>
      `${count === 1 ? '1 waits as a draft' : `${count} wait as drafts`}: ${problems}`,
  },
  sv: {
    discarded: 'Veckan kastades. Inget av den har schemalagts.',
    scheduled: (count) => `${count} inlägg står i kalendern.`,
    drafts: (count, problems) => `${count} väntar som utkast: ${problems}`,
  },
}

/** Example: "Thursday 10:00: New chairs". */
export function formatItem(item: PlanItem, zone: string, lang: MainLanguage): string {
  const at = parseLocalTime(item, zone)
  // The zone makes the weekday and hour those of the workspace, not of the server. If the date and
  // time can't be parsed, they are shown as they are stored.
  const when = at ? capitalize(formatWeekdayAndHour(new TZDate(at, zone), lang)) : `${item.date} ${item.time}`
  return `${when}: ${shortText(item.text, 90)}`
}

export function listClosedPlanLines(services: RecordServices, workspace: string, plan: WeekPlan): string[] {
  // The language is that of the person who decided, or the workspace's when nobody is recorded.
  const lang = mainLanguageOf(services.records, plan.decidedBy ? `users/${plan.decidedBy}` : workspace)
  const zone = timeZoneOf(services.records, workspace)
  const approved = plan.items.filter(({ decision }) => decision === 'approved')
  return [...approved.map((item) => formatItem(item, zone, lang)), ...describeOutcome(plan, lang)]
}

function describeOutcome(plan: WeekPlan, lang: MainLanguage): string[] {
  const texts = TEXTS[lang]
  // A rejected plan is described by this alone, whatever its results hold.
  if (plan.status === 'rejected') return [texts.discarded]
  const drafts = plan.results.filter(({ status }) => status === 'draft')
  // Every status but `draft` counts as scheduled, so a new status would be told as such.
  const scheduled = plan.results.filter(({ status }) => status !== 'draft')
  // A count of zero gives no sentence, and a plan without results gives an empty list. Two
  // scheduled and one draft give "2 posts are in the calendar.", any problems of those two on
  // lines of their own, then "1 waits as a draft: …".
  return [
    ...(scheduled.length > 0 ? [texts.scheduled(scheduled.length), ...listProblems(scheduled)] : []),
    ...(drafts.length > 0 ? [texts.drafts(drafts.length, listProblems(drafts).join(' '))] : []),
  ]
}

/**
 * The set names a problem once, even if three posts share it, in the order of first appearance.
 */
const listProblems = (results: PlanResult[]): string[] => [
  ...new Set(results.flatMap(({ problems }) => problems)),
]

/** Marks the week plan's card in the chat as done, so that it can't be approved any more. */
export function buildClosedCardWrites(services: RecordServices, workspace: string, plan: WeekPlan): Write[] {
  const { records } = services
  const threadId = parseId(records.get(recordPath(workspace, 'plans', plan.id))?.threadId)
  if (!threadId) return []
  const messages = collectionPath(
    recordPath(workspace, 'managerThreads', threadId),
    'managerThreads/messages',
  )
  const lines = listClosedPlanLines(services, workspace, plan)
  return records.newest(messages).flatMap((stored) => {
    const { cards } = normalizeManagerMessage(stored, stored.id)
    const next = cards.map((card) => {
      const isPendingCard =
        card.status === 'pending' && card.link?.screen === 'plans' && card.link.id === plan.id
      // The outcome takes the place of the card's earlier lines.
      return isPendingCard ? { ...card, status: 'done', lines } : card
    })
    // Unchanged cards keep their identity, so a message without a card for this plan is not
    // written again.
    const isSame = next.every((card, index) => card === cards[index])
    return isSame ? [] : mergeRecord(`${messages}/${stored.id}`, { cards: next })
  })
}

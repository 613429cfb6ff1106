import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import {
  decisionsFor,
  isPlanClosed,
  type WeekPlan,
  waitingItems,
} from '../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import { languageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { appliedWeek } from '../week/applyWeek.ts'
import { itemTold, settledLines } from '../week/weekOutcome.ts'
import { weekPost } from '../week/weekPost.ts'
import type { Approval, Outcome } from './approval.ts'
import type { Task } from './task.ts'

const TEXTS: Record<
  MainLanguage,
  { title: string; confirm: string; undecided(count: number): string; draft(problems: string): string }
> = {
  en: {
    title: 'A week of posts',
    confirm: 'Schedule the week',
    undecided: (count) => `${count} not decided yet.`,
    draft: (problems) => `would wait as a draft: ${problems}`,
  },
  sv: {
    title: 'En vecka med inlägg',
    confirm: 'Schemalägg veckan',
    undecided: (count) => `${count} kvar att bestämma om.`,
    draft: (problems) => `skulle vänta som utkast: ${problems}`,
  },
}

/** Proposes a plan as it stands by now, and says what of it could not go out. */
export function planCard(task: Task, plan: WeekPlan): ActionCard {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const { wanted, undecided } = waitingItems(plan)
  const posts = wanted.map((item) => ({ item, ...weekPost(services, path, item, task.turn.uid, lang) }))
  // What holds for the whole week is said once.
  const reasons = new Set(posts.map(({ leftOut }) => leftOut.join(' ')))
  const [common = ''] = reasons.size === 1 ? reasons : []
  const lines = posts.map(({ item, problems, leftOut }) => {
    const own = common ? '' : leftOut.join(' ')
    const note = problems.length > 0 ? texts.draft(problems.join(' ')) : own
    return `${itemTold(item, zoneOf(task.workspace), lang)}${note && ` (${note})`}`
  })
  if (common) lines.push(common)
  if (undecided.length > 0) lines.push(texts.undecided(undecided.length))
  task.use('propose_week_plan')
  return {
    id: newId(),
    kind: 'plan',
    title: texts.title,
    lines,
    status: 'pending',
    confirm: texts.confirm,
    link: { screen: 'plans', id: plan.id },
  }
}

const GONE: Record<MainLanguage, string> = {
  en: 'This plan is gone. Ask for a new one in the chat.',
  sv: 'Planen finns inte längre. Be om en ny i chatten.',
}

/**
 * Makes posts of what is approved, or of the whole week where nobody has approved anything by itself. The card waits on
 * for what is not decided yet. If somebody has closed the plan meanwhile, it tells what became of that.
 */
export function applyPlan(services: Services, { workspace, uid, seen }: Approval, card: ActionCard): Outcome {
  const { records } = services
  const proposed = records.readIn(workspace, 'plans', card.link?.id)
  if (!proposed) return { error: GONE[languageOf(records, workspace)] }
  // A colleague may have decided something else in the same moment.
  const wanted = waitingItems(proposed).wanted.filter(({ id }) => !seen || seen.includes(id))
  const decisions = decisionsFor(proposed.items, (item) =>
    wanted.includes(item) ? 'approved' : (item.decision ?? 'pending'),
  )
  // Without anything to schedule, nobody has meant to throw the rest away.
  const { plan, writes } =
    isPlanClosed(proposed) || wanted.length === 0
      ? { plan: proposed, writes: [] }
      : appliedWeek(services, workspace, proposed.id, decisions, uid)
  if (!isPlanClosed(plan)) return { card: { status: 'pending' }, writes }
  return { card: { lines: settledLines(services, workspace, plan) }, writes }
}

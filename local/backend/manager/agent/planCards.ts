import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import {
  buildDecisions,
  groupItemsWithoutPost,
  isPlanClosed,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { applyWeek } from '../week/applyWeek.ts'
import { buildWeekPost } from '../week/buildWeekPost.ts'
import { formatItem, listClosedPlanLines } from '../week/weekOutcome.ts'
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

export function buildPlanCard(task: Task, plan: WeekPlan): ActionCard {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const { itemsToSchedule, undecided } = groupItemsWithoutPost(plan)
  const posts = itemsToSchedule.map((item) => ({
    item,
    ...buildWeekPost(services, path, item, task.turn.uid, lang),
  }))
  const reasons = new Set(posts.map(({ leftOut }) => leftOut.join(' ')))
  const [sharedReason = ''] = reasons.size === 1 ? reasons : []
  const lines = posts.map(({ item, problems, leftOut }) => {
    const reason = sharedReason ? '' : leftOut.join(' ')
    const remark = problems.length > 0 ? texts.draft(problems.join(' ')) : reason
    return `${formatItem(item, zoneOf(task.workspace), lang)}${remark && ` (${remark})`}`
  })
  if (sharedReason) lines.push(sharedReason)
  if (undecided.length > 0) lines.push(texts.undecided(undecided.length))
  task.logTool('propose_week_plan')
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

const PLAN_GONE: Record<MainLanguage, string> = {
  en: 'This plan is gone. Ask for a new one in the chat.',
  sv: 'Planen finns inte längre. Be om en ny i chatten.',
}

/** The card stays pending while posts are undecided. */
export function applyPlan(
  services: Services,
  { workspace, uid, shownItemIds }: Approval,
  card: ActionCard,
): Outcome {
  const { records } = services
  const proposed = records.readIn(workspace, 'plans', card.link?.id)
  if (!proposed) return { error: PLAN_GONE[mainLanguageOf(records, workspace)] }
  // Leaves out posts that the card didn't show. A colleague may have changed decisions since.
  const wanted = groupItemsWithoutPost(proposed).itemsToSchedule.filter(
    ({ id }) => !shownItemIds || shownItemIds.includes(id),
  )
  const decisions = buildDecisions(proposed.items, (item) =>
    wanted.includes(item) ? 'approved' : (item.decision ?? 'pending'),
  )
  // Don't call `applyWeek` with nothing to schedule, because it could close the plan as rejected.
  const { plan, writes } =
    isPlanClosed(proposed) || wanted.length === 0
      ? { plan: proposed, writes: [] }
      : applyWeek(services, workspace, proposed.id, decisions, uid)
  if (!isPlanClosed(plan)) return { card: { status: 'pending' }, writes }
  return { card: { lines: listClosedPlanLines(services, workspace, plan) }, writes }
}

/*
 * Shows a proposed week of posts as one card with a single confirmation, and carries out that
 * confirmation. `applyPlan` takes only the plan's id from the card and reads the items again from
 * the records, so the stored plan is applied and not the lines that were shown. Both functions
 * pick items with `isNotSkipped`, and they must keep the same rule for the card to match the
 * result.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { buildDecisions, type PlanItem, type WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { applyWeek } from '../week/applyWeek.ts'
import { buildWeekPost } from '../week/buildWeekPost.ts'
import { formatItem, listClosedPlanLines } from '../week/weekOutcome.ts'
import type { Approval, Outcome } from './approval.ts'
import { isNotSkipped } from './changes/weekItems.ts'
import type { Task } from './task.ts'

const TEXTS: Record<MainLanguage, { title: string; confirm: string; draft(problems: string): string }> = {
  en: {
    title: 'A week of posts',
    confirm: 'Schedule the week',
    draft: (problems) => `would wait as a draft: ${problems}`,
  },
  sv: {
    title: 'En vecka med inlägg',
    confirm: 'Schemalägg veckan',
    draft: (problems) => `skulle vänta som utkast: ${problems}`,
  },
}

export interface PlanCard extends ActionCard {
  /** The posts of the week before the last change, for "Undo". */
  previous?: PlanItem[]
}

export function buildPlanCard(task: Task, plan: WeekPlan): PlanCard {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const posts = plan.items.filter(isNotSkipped).map((item) => ({
    item,
    ...buildWeekPost(services, path, item, task.turn.uid, lang),
  }))
  // A post with nothing left out adds an empty string, so the size is 1 only if all posts have the
  // same remark. That remark is then said once, at the end. If two of three posts have it, the
  // size is 2 and it stays on their own lines.
  const reasons = new Set(posts.map(({ leftOut }) => leftOut.join(' ')))
  const [sharedReason = ''] = reasons.size === 1 ? reasons : []
  const lines = posts.map(({ item, problems, leftOut }) => {
    const reason = sharedReason ? '' : leftOut.join(' ')
    // Problems take precedence over the post's own reason, so the remark never holds both.
    const remark = problems.length > 0 ? texts.draft(problems.join(' ')) : reason
    return `${formatItem(item, zoneOf(task.workspace), lang)}${remark && ` (${remark})`}`
  })
  if (sharedReason) lines.push(sharedReason)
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

export function applyPlan(services: Services, { workspace, uid }: Approval, card: ActionCard): Outcome {
  const planId = card.link?.id
  // A plan that isn't found counts as one without items.
  const items = services.records.readIn(workspace, 'plans', planId)?.items ?? []
  const { plan, writes } = applyWeek(services, workspace, planId, buildDecisions(items, isNotSkipped), uid)
  return { card: { lines: listClosedPlanLines(services, workspace, plan) }, writes }
}

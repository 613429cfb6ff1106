import { shortText } from '../../../../shared/channels/platform.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { isPlanClosed, normalizePlan, type WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import { type Language, languageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { capital } from '../../capital.ts'
import { appliedWeek, approveAll } from '../week/applyWeek.ts'
import { momentOf } from '../week/momentOf.ts'
import { weekOutcome } from '../week/weekOutcome.ts'
import { weekPost } from '../week/weekPost.ts'
import type { Approval, Outcome } from './approve.ts'
import type { Task } from './task.ts'
import { weekdayTold } from './timeTold.ts'

const TEXTS: Record<
  Language,
  { title(count: number): string; confirm: string; draft(problems: string): string }
> = {
  en: {
    title: (count) => (count === 1 ? 'A week with 1 post' : `A week with ${count} posts`),
    confirm: 'Schedule the week',
    draft: (problems) => `would wait as a draft: ${problems}`,
  },
  sv: {
    title: (count) => `En vecka med ${count} inlägg`,
    confirm: 'Schemalägg veckan',
    draft: (problems) => `skulle vänta som utkast: ${problems}`,
  },
}

/** Proposes a whole plan as it stands, without what somebody has left out, and says what of it could not go out. */
export function planCard(task: Task, { id, items: all }: WeekPlan): ActionCard {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const items = all.filter(({ decision }) => decision !== 'skipped')
  const posts = items.map((item) => ({ item, ...weekPost(services, path, item, task.turn.uid) }))
  // What holds for the whole week is said once.
  const reasons = new Set(posts.map(({ leftOut }) => leftOut.join(' ')))
  const [common = ''] = reasons.size === 1 ? reasons : []
  const lines = posts.map(({ item, problems, leftOut }) => {
    const at = momentOf(item, zoneOf(task.workspace))
    const when = at ? capital(weekdayTold(task.byClock(at), lang)) : `${item.date} ${item.time}`
    const own = common ? '' : leftOut.join(' ')
    const note = problems.length > 0 ? texts.draft(problems.join(' ')) : own
    return `${when}: ${shortText(item.text, 90)}${note && ` (${note})`}`
  })
  task.use('propose_week_plan')
  return {
    id: newId(),
    kind: 'plan',
    title: texts.title(items.length),
    lines: common ? [...lines, common] : lines,
    status: 'pending',
    confirm: texts.confirm,
    link: { screen: 'plans', id },
  }
}

const GONE: Record<Language, string> = {
  en: 'This plan is gone. Ask for a new one in the chat.',
  sv: 'Planen finns inte längre. Be om en ny i chatten.',
}

/** Makes posts of the whole plan. If somebody has decided on it meanwhile, the card tells what became of it. */
export function applyPlan(services: Services, { workspace, uid }: Approval, card: ActionCard): Outcome {
  const { records } = services
  const lang = languageOf(records, workspace)
  const planId = card.link?.id
  const stored = planId && records.get(`${workspace}/plans/${planId}`)
  if (!planId || !stored) return { error: GONE[lang] }
  const proposed = normalizePlan(stored, planId)
  const { plan, writes } = isPlanClosed(proposed)
    ? { plan: proposed, writes: [] }
    : appliedWeek(services, workspace, planId, approveAll(proposed), uid)
  return { card: { lines: [...card.lines, ...weekOutcome(plan, lang)] }, writes }
}

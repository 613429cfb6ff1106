/*
 * Turns a stored week plan into posts when its card is approved, and adds the outcome to the lines
 * of the card. The plan is read again at that moment, so the result follows what is stored and not
 * what the card showed.
 */
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { isPlanClosed, normalizePlan } from '../../../../../shared/manager/weekPlan.ts'
import { type Language, languageOf } from '../../../../language.ts'
import type { Services } from '../../../../services.ts'
import { appliedWeek, approveAll } from '../../week/applyWeek.ts'
import { weekOutcome } from '../../week/weekOutcome.ts'
import { type Approval, failure, type Outcome } from '../approve.ts'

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
  if (!planId || !stored) return failure(GONE[lang])
  const proposed = normalizePlan(stored, planId)
  // A closed plan is only reported, with no writes, so approving it a second time does not make
  // its posts twice.
  const { plan, writes } = isPlanClosed(proposed)
    ? { plan: proposed, writes: [] }
    : appliedWeek(services, workspace, planId, approveAll(proposed), uid)
  return { card: { lines: [...card.lines, ...weekOutcome(plan, lang)] }, writes }
}

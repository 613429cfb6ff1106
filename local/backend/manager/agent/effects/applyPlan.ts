import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { draftsOf, isPlanClosed, normalizePlan } from '../../../../../shared/manager/weekPlan.ts'
import { type Language, languageOf } from '../../../../language.ts'
import type { Services } from '../../../../services.ts'
import { appliedWeek, approveAll } from '../../week/applyWeek.ts'
import { type Approval, failure, type Outcome } from '../approve.ts'

interface Texts {
  gone: string
  closed: string
  scheduled(count: number): string
  drafts(count: number, problems: string): string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    gone: 'This plan is gone. Ask for a new one in the chat.',
    closed: 'Somebody has already decided on this plan. Open it to see what became of it.',
    scheduled: (count) => `${count === 1 ? '1 post is' : `${count} posts are`} in the calendar.`,
    drafts: (count, problems) =>
      `${count === 1 ? '1 waits as a draft' : `${count} wait as drafts`}: ${problems}`,
  },
  sv: {
    gone: 'Planen finns inte längre. Be om en ny i chatten.',
    closed: 'Någon har redan bestämt om planen. Öppna den för att se vad som blev av den.',
    scheduled: (count) => `${count} inlägg står i kalendern.`,
    drafts: (count, problems) => `${count} väntar som utkast: ${problems}`,
  },
}

/** Makes posts of the whole plan. */
export function applyPlan(services: Services, { workspace, uid }: Approval, card: ActionCard): Outcome {
  const { records } = services
  const texts = TEXTS[languageOf(records, workspace)]
  const planId = card.link?.id
  const stored = planId && records.get(`${workspace}/plans/${planId}`)
  if (!planId || !stored) return failure(texts.gone)
  const proposed = normalizePlan(stored, planId)
  if (isPlanClosed(proposed)) return failure(texts.closed)
  const { plan, writes } = appliedWeek(services, workspace, planId, approveAll(proposed), uid)
  const drafts = draftsOf(plan)
  const scheduled = plan.results.length - drafts.length
  const problems = [...new Set(drafts.flatMap((draft) => draft.problems))].join(' ')
  const lines = [
    ...(scheduled > 0 ? [texts.scheduled(scheduled)] : []),
    ...(drafts.length > 0 ? [texts.drafts(drafts.length, problems)] : []),
  ]
  return { card: { lines: [...card.lines, ...lines] }, writes }
}

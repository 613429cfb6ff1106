import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { groupItemsWithoutPost, isPlanClosed } from '../../../../shared/manager/weekPlan.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { PRESS_THE_BUTTON } from './smallTalk.ts'
import type { Task } from './task.ts'

const APPROVE_POSTS_FIRST: Record<MainLanguage, string> = {
  en: 'What is left of that week is not approved yet. Press "Open" on the card, approve what should go out, and apply it there.',
  sv: 'Det som är kvar av veckan är inte godkänt än. Tryck på ”Öppna” på kortet, godkänn det som ska ut och lägg in det där.',
}

/**
 * Ruvo proposes an action on a card, and only the card's approve button carries it out. This answers a member who types
 * "yes" instead. The card of a week that is still being planned lacks that button while no post can be scheduled.
 */
export function answerTypedApproval({ services, path, lang }: Task, card?: ActionCard): string {
  const planId = card?.kind === 'plan' && card.link?.id
  const plan = planId && services.records.readOrEmpty('plans', recordPath(path, 'plans', planId))
  const hasButton = !plan || isPlanClosed(plan) || groupItemsWithoutPost(plan).itemsToSchedule.length > 0
  return (hasButton ? PRESS_THE_BUTTON : APPROVE_POSTS_FIRST)[lang]
}

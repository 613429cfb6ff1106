/*
 * Builds the writes that close a plan's waiting cards in the chat that proposed it, and returns
 * them for the caller to apply. The plan's stored record names the thread; each message there is
 * normalised, and the outcome is added below the lines its card already has.
 */
import { normalizeManagerMessage } from '../../../../shared/manager/agent.ts'
import type { WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { idOf } from '../../../../shared/stored.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { languageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import { weekOutcome } from './weekOutcome.ts'

/** What proposed the plan in a chat tells what became of it, and waits no more. */
export function settledCards({ records }: RecordServices, workspace: string, plan: WeekPlan): Write[] {
  const threadId = idOf(records.get(`${workspace}/plans/${plan.id}`)?.threadId)
  // A plan without a thread has no card to settle.
  if (!threadId) return []
  const messages = `${workspace}/managerThreads/${threadId}/messages`
  const outcome = weekOutcome(plan, languageOf(records, workspace))
  return records.list(messages).flatMap((stored) => {
    const { cards } = normalizeManagerMessage(stored, stored.id)
    const next = cards.map((card) => {
      const isWaiting = card.status === 'pending' && card.link?.screen === 'plans' && card.link.id === plan.id
      return isWaiting ? { ...card, status: 'done', lines: [...card.lines, ...outcome] } : card
    })
    // Untouched cards are still the same objects, so comparing by identity finds the messages that
    // need no write, those without cards included.
    const isSame = next.every((card, index) => card === cards[index])
    return isSame ? [] : mergeRecord(`${messages}/${stored.id}`, { cards: next })
  })
}

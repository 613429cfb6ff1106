import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { PRESS_THE_BUTTON } from '../smallTalk.ts'
import type { Task } from '../task.ts'
import { buildVoiceCard } from '../voiceCards.ts'
import { changeEmail } from './changeEmail.ts'
import { changePlan } from './changePlan.ts'
import { changePost } from './changePost.ts'
import { type ChangeResult, describeChanges, notUnderstood } from './changeResult.ts'
import { applyRequest, type ChangeRequest, rewriteText } from './parseRequest.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'

/** If any part of the request is not understood, nothing changes. */
export function changeCard(task: Task, card: ActionCard, request: ChangeRequest): ChangeResult {
  const { screen, id } = card.link ?? {}
  const mayBeApproval = request.clauses.every(({ change }) => change?.kind === 'again')
  // Texts such as "schedule it" have the kind "again". They can't approve the card, so the answer only says how to
  // approve it.
  if (mayBeApproval && card.status === 'pending') return { isDone: true, text: PRESS_THE_BUTTON[task.lang] }
  if (card.kind === 'email' && id) return changeEmail(task, card, id)
  if (card.kind === 'plan') return changePlan(task, card, request)
  return screen === 'compose' && id ? changePost(task, card, id, request) : changeText(task, card, request)
}

function changeText(task: Task, card: ActionCard, request: ChangeRequest): ChangeResult {
  const before = { text: card.lines.at(-1) ?? '', changes: [] }
  const { work, unknown } = applyRequest(request, before, (text, change) => rewriteText(task, text, change))
  if (unknown.length > 0) return notUnderstood(task, 'text', unknown)
  const text = describeChanges(task, work.changes)
  if (work.text === before.text) return { isDone: true, text }
  if (card.link?.screen === 'brand') {
    replaceOlderCards(task, card)
    return { isDone: true, text, cards: [buildVoiceCard(task, work.text)] }
  }
  const lines = [...card.lines.slice(0, -1), work.text]
  return { isDone: true, text, cards: [{ ...card, id: newId(), lines }] }
}

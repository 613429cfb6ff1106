import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { approvedInWords } from '../approvedInWords.ts'
import type { Task } from '../task.ts'
import { voiceCard } from '../voiceCards.ts'
import { type Changed, notUnderstood, told } from './changed.ts'
import { changeEmail } from './emailChange.ts'
import { changePlan } from './planChange.ts'
import { changePost } from './postChange.ts'
import { fulfilled, type Request, rewritten } from './request.ts'
import { setAside } from './setAside.ts'

/**
 * Changes the work on a card as requested, and returns a new card for it. If any part of the request is not understood,
 * nothing changes.
 */
export function change(task: Task, card: ActionCard, request: Request): Changed {
  const { screen, id } = card.link ?? {}
  const isApproval = request.clauses.every(({ wish }) => wish?.kind === 'again')
  if (isApproval && card.status === 'pending') return { isDone: true, text: approvedInWords(task, card) }
  if (card.kind === 'email' && id) return changeEmail(task, card, id)
  if (card.kind === 'plan') return changePlan(task, card, request)
  return screen === 'compose' && id ? changePost(task, card, id, request) : changeText(task, card, request)
}

/** Changes a text that is stored only on its card, as the last line. */
function changeText(task: Task, card: ActionCard, request: Request): Changed {
  const before = { text: card.lines.at(-1) ?? '', changes: [] }
  const { work, unknown } = fulfilled(request, before, (text, wish) => rewritten(task, text, wish))
  if (unknown.length > 0) return notUnderstood(task, 'text', unknown)
  const text = told(task, work.changes)
  if (work.text === before.text) return { isDone: true, text }
  if (card.link?.screen === 'brand') {
    setAside(task, card)
    return { isDone: true, text, cards: [voiceCard(task, work.text)] }
  }
  const lines = [...card.lines.slice(0, -1), work.text]
  return { isDone: true, text, cards: [{ ...card, id: newId(), lines }] }
}

import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { applyChanges } from '../../../ai/parseChanges.ts'
import { parseChangesOrRemark } from '../../../ai/readRemark.ts'
import { applyTextChange, TEXT_COMMANDS } from '../../../ai/textCommands.ts'
import type { Task } from '../task.ts'
import { buildVoiceCard } from '../voiceCards.ts'
import { changeEmail } from './changeEmail.ts'
import { changePlan } from './changePlan.ts'
import { changePost } from './changePost.ts'
import { type ChangeResult, describeChange } from './changeResult.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'

/**
 * Makes the changes that are understood, and names the rest. With `isRemark`, the member has said something about the
 * card without asking for a change that the rules know.
 */
export function changeCard(task: Task, card: ActionCard, isRemark = false): ChangeResult {
  const { screen, id } = card.link ?? {}
  if (card.kind === 'email' && id) return changeEmail(task, card, id, isRemark)
  if (card.kind === 'plan') return changePlan(task, card, isRemark)
  return screen === 'compose' && id ? changePost(task, card, id, isRemark) : changeText(task, card, isRemark)
}

/** Changes any other text, such as the description of the brand voice. */
function changeText(task: Task, card: ActionCard, isRemark: boolean): ChangeResult {
  const before = card.lines.at(-1) ?? ''
  const clauses = parseChangesOrRemark(task.turn.text, TEXT_COMMANDS, isRemark)
  const { work: text, unknown } = applyChanges(clauses, before, (text, change) =>
    applyTextChange(text, change, task.postLang),
  )
  const isDone = unknown.length < clauses.length
  if (text === before) return describeChange(task, { isDone, unknown })
  if (card.link?.screen !== 'brand') {
    const lines = [...card.lines.slice(0, -1), text]
    return describeChange(task, { isDone, unknown, cards: [{ ...card, id: newId(), lines }] })
  }
  replaceOlderCards(task, card)
  return describeChange(task, { isDone, unknown, cards: [buildVoiceCard(task, text)] })
}

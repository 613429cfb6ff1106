import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { voiceCard } from '../abilities/voice.ts'
import type { Answer } from '../answer.ts'
import type { Task } from '../task.ts'
import { changePlan } from './planChange.ts'
import { changePost } from './postChange.ts'
import { setAside } from './setAside.ts'
import { told } from './told.ts'
import { wishOf } from './wish.ts'

/**
 * The changed piece of work, on a card of its own. Undefined when no rule understands the request: then the work
 * stays as it was.
 */
export function change(task: Task, card: ActionCard): Answer | undefined {
  const { screen, id } = card.link ?? {}
  if (card.kind === 'plan') return changePlan(task, card)
  return screen === 'compose' && id ? changePost(task, card, id) : changeText(task, card)
}

/** What people read of a text stands in its last line. */
function changeText(task: Task, card: ActionCard): Answer | undefined {
  const before = card.lines.at(-1) ?? ''
  const wish = wishOf(task, before, undefined)
  if (wish.text === before) return undefined
  if (card.link?.screen === 'brand') {
    setAside(task, card)
    return { text: told(task, wish), cards: [voiceCard(task, wish.text)] }
  }
  const lines = [...card.lines.slice(0, -1), wish.text]
  return { text: told(task, wish), cards: [{ ...card, id: newId(), lines }] }
}

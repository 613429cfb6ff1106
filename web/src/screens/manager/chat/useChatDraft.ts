import { useEffect, useEffectEvent } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { type Draft, NO_DRAFT, textAfter, withoutArrived } from './said.ts'

/** What a member says, with the id of the message if the same words have been tried before. */
export interface ChatWords {
  text: string
  attemptId?: string
}

/**
 * What a member writes to the agent, in the form `name`. What did not get through comes back to it, and goes as soon
 * as it is among the `messages` after all.
 */
export function useChatDraft(name: string, messages: readonly ManagerMessage[]) {
  const { fields, change, reset, forget } = useKeptFields<Draft>(name, NO_DRAFT)
  const { text: typed, tried } = fields
  const text = typed.trim()

  /** An emptied draft is none. */
  const write = (next: Draft) => (next.text ? change(next) : reset(fields))

  const takeOut = useEffectEvent(() => {
    const left = withoutArrived(fields, messages)
    if (left !== fields) write(left)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(messages): what has arrived is among them.
  // biome-ignore lint/correctness/useExhaustiveDependencies(tried): it may have arrived before it came back.
  useEffect(() => takeOut(), [messages, tried])

  const words: ChatWords = tried?.text === text ? { text, attemptId: tried.id } : { text }

  return {
    typed,
    words,
    type: (next: string) => write({ text: next, tried }),
    /** Takes out what is being said. What was typed after it stays. */
    clear: (said = text) => write({ text: textAfter(said, typed), tried: undefined }),
    forget,
  }
}

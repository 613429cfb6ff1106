import type { Answer } from './answer.ts'
import type { Task } from './task.ts'
import type { Phrases } from './understanding.ts'

/** Something that the agent can do. */
export interface Ability {
  says: Phrases
  /** Commands that a sentence begins with; the rest of it is what they are about. */
  begins?: Phrases
  /** Only for people who may edit. */
  writes?: boolean
  answer(task: Task, rest: string): Answer
}

import type { Language } from '../../../language.ts'
import { stemsOf } from '../../stems.ts'
import { memoriesOf } from '../memories.ts'
import { brandOf } from './reading.ts'
import type { Task } from './task.ts'

const INTRO: Record<Language, string> = { en: 'Keep in mind:', sv: 'Tänk på:' }
const MOST = 3

/** What the workspace wants to be kept in mind, as far as it bears on these words. Rules can only repeat it. */
export function remindersFor(task: Task, words: string): string[] {
  const stems = stemsOf(words)
  const instructions = (brandOf(task).standingInstructions ?? '').split(/(?<=[.!?])\s+|\n+/)
  const memories = memoriesOf(task.services, task.path).map(({ text }) => text)
  const found = [...instructions, ...memories].filter((line) =>
    [...stemsOf(line)].some((stem) => stems.has(stem)),
  )
  return found.length > 0
    ? ['', INTRO[task.lang], ...found.slice(0, MOST).map((line) => `- ${line.trim()}`)]
    : []
}

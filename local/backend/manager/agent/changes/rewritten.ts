import type { Task } from '../task.ts'
import { languageSpoken } from '../understanding.ts'
import type { Wish } from './wishes.ts'

/** A text in the making, and what has changed so far, in sentences. */
export interface Rewritten {
  text: string
  changes: string[]
}

/** The text as a wish wants it; undefined when it is no wish for a text. What it adds is in the text's own language. */
export function rewritten<Work extends Rewritten>({ lang }: Task, work: Work, wish: Wish): Work | undefined {
  if (wish.kind !== 'text' && wish.kind !== 'words') return undefined
  const text = wish.rewrite(work.text, languageSpoken(work.text, []) ?? lang)
  if (text === undefined) return undefined
  if (text === work.text) return work
  return { ...work, text, changes: [...work.changes, wish.told[lang]] }
}

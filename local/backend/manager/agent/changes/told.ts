/*
 * Words the answer to a request: a sentence that it is done, followed by the parts that no rule
 * understood, if there are any.
 */
import type { Language } from '../../../../language.ts'
import { SMALL_TALK } from '../smallTalk.ts'
import type { Task } from '../task.ts'
import { mostHeard } from '../understanding.ts'
import { quoted } from '../words.ts'
import type { Wish } from './wish.ts'

const TEXTS: Record<Language, { done: string; partly(parts: string): string }> = {
  en: {
    done: 'Done. This is how it is now.',
    partly: (parts) => `This I could not do by rules: ${parts}. Press Open and change it there.`,
  },
  sv: {
    done: 'Klart. Så här är det nu.',
    partly: (parts) => `Det här klarar jag inte med regler: ${parts}. Tryck på Öppna och ändra där.`,
  },
}

/** What became of a request, also of its parts that nothing became of. */
export function told(task: Task, { unknown }: Wish): string {
  const texts = TEXTS[task.lang]
  // Small talk ends up in `unknown` too, but needs no apology.
  const requests = unknown.filter((part) => !mostHeard(SMALL_TALK, part))
  const parts = requests.map((part) => quoted(task, part)).join(', ')
  // With nothing left to report, `parts` is an empty string, which counts as false.
  return parts ? `${texts.done} ${texts.partly(parts)}` : texts.done
}

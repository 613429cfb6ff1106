/*
 * Defines what a change to a card returns and words the reply to it. The functions that change
 * e-mails, plans and posts pass in what was understood and any new cards, and get back a complete
 * answer in the member's language. Some of them then add their own notes to its text.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Answer, Task } from '../task.ts'

export interface ChangeResult extends Answer {
  /** False if nothing was understood. */
  isDone: boolean
  /** The parts of the request that were not understood. */
  unknown: string[]
}

interface Texts {
  changed: string
  same: string
  notUsed(words: string): string
  examples: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    changed: 'Here is the new version.',
    same: 'There is nothing to change. Nothing goes out before you press the button on the card.',
    notUsed: (words) => `I have not used ${words}.`,
    examples:
      'That is more than I can do here, because I have no AI. Open it and write it yourself, or ask me, for example, to:\n- make it shorter or more playful\n- move it: "on Friday at 10"\n- put in your own words: "Add: Welcome!"',
  },
  sv: {
    changed: 'Så här blev det.',
    same: 'Det finns inget att ändra. Inget går ut innan du trycker på knappen på kortet.',
    notUsed: (words) => `Jag har inte använt ${words}.`,
    examples:
      'Det är mer än jag kan här, för jag har ingen AI. Öppna det och skriv själv, eller be mig till exempel att:\n- göra det kortare eller roligare\n- flytta det: ”på fredag kl 10”\n- skriva dit dina egna ord: ”Lägg till: Välkomna!”',
  },
}

/** Says what was changed, and names what wasn't understood. `cards` shows the new version. */
export function describeChange(
  task: Task,
  { cards, isDone, unknown }: Omit<ChangeResult, 'text'>,
): ChangeResult {
  const texts = TEXTS[task.lang]
  if (!isDone) return { text: texts.examples, cards, isDone, unknown }
  // The presence of cards decides the wording, so callers must leave them out if nothing has
  // changed.
  const outcome = cards ? texts.changed : texts.same
  // With no unknown parts this is false, which the filter below drops, so the reply has no stray
  // space. Two unknown parts are quoted and joined by a comma.
  const notUsed = unknown.length > 0 && texts.notUsed(unknown.map((part) => task.quote(part)).join(', '))
  return { text: [outcome, notUsed].filter(Boolean).join(' '), cards, isDone, unknown }
}

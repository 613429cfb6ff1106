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
  /** A remark was not understood, and so the text got another version. */
  another: string
  notUsed(words: string): string
  unknown(words: string): string
  examples: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    changed: 'Here is the new version.',
    same: 'There is nothing to change. Nothing goes out before you press the button on the card.',
    another: 'I have no AI here, so I cannot do exactly that. Here is another version.',
    notUsed: (words) => `I have not used ${words}.`,
    unknown: (words) => `I did not understand ${words}.`,
    examples:
      'I can, for example:\n- make it shorter or more playful\n- move it: "on Friday at 10"\n- put in your own words: "Add: Welcome!"',
  },
  sv: {
    changed: 'Så här blev det.',
    same: 'Det finns inget att ändra. Inget går ut innan du trycker på knappen på kortet.',
    another: 'Jag har ingen AI här, så precis det kan jag inte. Här är en annan version.',
    notUsed: (words) => `Jag har inte använt ${words}.`,
    unknown: (words) => `Jag förstod inte ${words}.`,
    examples:
      'Jag kan till exempel:\n- göra det kortare eller roligare\n- flytta det: ”på fredag kl 10”\n- skriva dit dina egna ord: ”Lägg till: Välkomna!”',
  },
}

/** Says what was changed, and names what wasn't understood. `cards` shows the new version. */
export function describeChange(
  task: Task,
  { cards, isDone, unknown }: Omit<ChangeResult, 'text'>,
): ChangeResult {
  const texts = TEXTS[task.lang]
  if (cards && unknown[0] === task.turn.text) return { text: texts.another, cards, isDone, unknown }
  const outcome = cards ? texts.changed : texts.same
  const describe = isDone ? texts.notUsed : texts.unknown
  const notUnderstood = unknown.length > 0 && describe(unknown.map((part) => task.quote(part)).join(', '))
  const sentences = isDone ? [outcome, notUnderstood] : [notUnderstood, texts.examples]
  return { text: sentences.filter(Boolean).join(' '), cards, isDone, unknown }
}

/*
 * Saves an idea for a later post from what follows the command. With no words left it asks for the
 * idea; otherwise it queues a record and confirms with the text in quotes.
 */
import { newId, setRecord } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import { capital } from '../../../capital.ts'
import type { Ability } from '../abilities.ts'

const TEXTS: Record<Language, { added(idea: string): string; what: string }> = {
  en: {
    added: (idea) => `${idea} now stands among your ideas. Say "Write a post from my ideas" when it is time.`,
    what: 'What is the idea? Say "Add an idea:" and a few words.',
  },
  sv: {
    added: (idea) =>
      `${idea} står nu bland dina idéer. Säg ”Skriv ett inlägg av mina idéer” när det är dags.`,
    what: 'Vilken är idén? Säg ”Lägg till en idé:” och några ord.',
  },
}

/** Notes something worth a post later. */
export const idea: Ability = {
  writes: true,
  says: { en: ['add idea', 'new idea', 'save idea'], sv: ['lägg idé', 'ny idé', 'spara idé'] },
  begins: {
    en: ['(?:add|save|note|write down) (?:an|this|the|a new) idea', 'idea', 'new idea'],
    sv: ['(?:lägg till|spara|anteckna|skriv upp) (?:en|den här|en ny) idé', 'idé', 'ny idé'],
  },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    // Leading link words go, even several in a row: "about that we bake rye" becomes "we bake rye"
    // before the capital is set.
    const text = capital(rest.replace(/^(?:(?:about|that|to|om|att)\s+)+/i, '').trim())
    if (!text) return { text: texts.what }
    const createdAt = new Date(task.now.getTime())
    const note = { text, status: 'open', createdBy: task.turn.uid, createdAt, updatedAt: createdAt }
    // The record is only added to the writes of the task here; storing it is left to whoever runs
    // the task.
    task.writes.push(setRecord(`${task.path}/ideas/${newId()}`, note))
    task.use('add_idea')
    return { text: texts.added(task.quoted(text)) }
  },
}

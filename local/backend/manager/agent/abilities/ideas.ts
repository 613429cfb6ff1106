import type { Language } from '../../../../language.ts'
import type { Ability } from '../abilities.ts'
import { openIdeas } from '../reading.ts'

const MOST = 10

const TEXTS: Record<Language, { none: string; some(count: number): string; next: string }> = {
  en: {
    none: 'No idea waits for its post. Write one down with "Add an idea:" and a few words.',
    some: (count) => (count === 1 ? '1 idea waits for its post:' : `${count} ideas wait for their posts:`),
    next: 'Say "Write a post from the idea about" and a word of it, and I will write it.',
  },
  sv: {
    none: 'Ingen idé väntar på sitt inlägg. Skriv upp en med ”Lägg till en idé:” och några ord.',
    some: (count) => (count === 1 ? '1 idé väntar på sitt inlägg:' : `${count} idéer väntar på sina inlägg:`),
    next: 'Säg ”Gör ett inlägg av idén om” och ett ord ur den, så skriver jag det.',
  },
}

/** What has been noted for later. */
export const ideas: Ability = {
  says: {
    en: ['what ideas', 'which ideas', 'show ideas', 'list ideas', 'our ideas have', 'any ideas have'],
    sv: ['vilka idéer', 'vad idéer', 'visa idéer', 'några idéer har', 'lista idéer'],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const waiting = openIdeas(task)
    if (waiting.length === 0) return { text: texts.none }
    const lines = waiting.slice(0, MOST).map(({ about }) => `- ${about}`)
    return { text: [texts.some(waiting.length), ...lines, '', texts.next].join('\n') }
  },
}

import {
  MEMORY_AUTHOR,
  MEMORY_MAX,
  MEMORY_TEXT_MAX,
  normalizeMemory,
} from '../../../../../shared/manager/memory.ts'
import { newId, setRecord } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'
import { wordsOf } from '../understanding.ts'
import { quoted } from '../words.ts'

interface Texts {
  remembered(line: string): string
  what: string
  tooLong: string
  full: string
  forgotten(lines: string): string
  unknown: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    remembered: (line) => `I will remember that: ${line}`,
    what: 'What should I remember? Say "Remember that" and the rest.',
    tooLong: `That is too much for one line. Say it in at most ${MEMORY_TEXT_MAX} characters.`,
    full: 'My memory is full. Delete a line under "What I remember", then tell me again.',
    forgotten: (lines) => `Forgotten: ${lines}`,
    unknown: 'I remember nothing like that. You see all that I remember beside this chat.',
  },
  sv: {
    remembered: (line) => `Det ska jag komma ihåg: ${line}`,
    what: 'Vad ska jag komma ihåg? Säg ”Kom ihåg att” och resten.',
    tooLong: `Det är för mycket för en rad. Säg det med högst ${MEMORY_TEXT_MAX} tecken.`,
    full: 'Minnet är fullt. Ta bort en rad bland det jag minns och säg det sedan igen.',
    forgotten: (lines) => `Glömt: ${lines}`,
    unknown: 'Jag minns inget sådant. Allt jag minns ser du bredvid chatten.',
  },
}

/** Keeps something in mind for everybody in the workspace. */
export const remember: Ability = {
  writes: true,
  says: { en: ['remember that'], sv: ['kom ihåg'] },
  begins: { en: ['remember that', 'remember'], sv: ['kom ihåg att', 'kom ihåg', 'minns att'] },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    const text = rest.trim()
    if (!text) return { text: texts.what }
    if (text.length > MEMORY_TEXT_MAX) return { text: texts.tooLong }
    const memories = `${task.path}/managerMemory`
    if (task.services.records.list(memories).length >= MEMORY_MAX) return { text: texts.full }
    const at = new Date(task.now.getTime())
    const memory = { text, source: 'chat', createdBy: MEMORY_AUTHOR, createdAt: at, updatedAt: at }
    task.writes.push(setRecord(`${memories}/${newId()}`, memory))
    task.use('remember')
    return { text: texts.remembered(quoted(task, text)) }
  },
}

/** Takes out of the memory what somebody no longer wants there. */
export const forget: Ability = {
  writes: true,
  says: { en: ['forget that'], sv: ['glöm att'] },
  begins: { en: ['forget that', 'forget about', 'forget'], sv: ['glöm att', 'glöm bort att', 'glöm'] },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    const words = wordsOf(rest).filter((word) => word.length > 3)
    const memories = `${task.path}/managerMemory`
    const meant = task.services.records
      .list(memories)
      .map((stored) => normalizeMemory(stored, stored.id))
      .filter(({ text }) => words.length > 0 && words.every((word) => wordsOf(text).includes(word)))
    if (meant.length === 0) return { text: texts.unknown }
    task.writes.push(...meant.map(({ id }) => ({ path: `${memories}/${id}`, delete: true as const })))
    task.use('forget')
    return { text: texts.forgotten(meant.map(({ text }) => quoted(task, text)).join(', ')) }
  },
}

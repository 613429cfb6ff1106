import { MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import type { Language } from '../../../../language.ts'
import { capital } from '../../../capital.ts'
import { forgetWrites, rememberWrites } from '../../memories.ts'
import type { Ability } from '../ability.ts'
import { quoted } from '../words.ts'

interface Texts {
  remembered(line: string): string
  known(line: string): string
  what: string
  tooLong: string
  name: string
  full: string
  forgotten(lines: string): string
  unknown: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    remembered: (line) => `I will remember this: ${line}`,
    known: (line) => `I remember that already: ${line}`,
    what: 'What should I remember? Say "Remember that" and the rest.',
    tooLong: `That is too much for one line. Say it in at most ${MEMORY_TEXT_MAX} characters.`,
    name: 'That names one of your contacts, and I never write down who they are. Say it without the name.',
    full: 'My memory is full. Delete a line among the things I remember, then tell me again.',
    forgotten: (lines) => `I have forgotten this: ${lines}`,
    unknown: 'I remember nothing like that. All that I remember stands in its own tab above.',
  },
  sv: {
    remembered: (line) => `Jag kommer ihåg det här: ${line}`,
    known: (line) => `Det minns jag redan: ${line}`,
    what: 'Vad ska jag komma ihåg? Säg ”Kom ihåg att” och resten.',
    tooLong: `Det är för mycket för en rad. Säg det med högst ${MEMORY_TEXT_MAX} tecken.`,
    name: 'Där finns namnet på en av dina kontakter, och jag skriver aldrig upp vilka de är. Säg det utan namnet.',
    full: 'Minnet är fullt. Ta bort en rad bland det jag minns och säg det sedan igen.',
    forgotten: (lines) => `Jag har glömt det här: ${lines}`,
    unknown: 'Jag minns inget sådant. Allt jag minns står under en egen flik här ovanför.',
  },
}

/** Keeps something in mind for everybody in the workspace. */
export const remember: Ability = {
  writes: true,
  says: { en: ['remember'], sv: ['kom ihåg', 'minns'] },
  begins: { en: ['remember that', 'remember'], sv: ['kom ihåg att', 'kom ihåg', 'minns att'] },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    const said = capital(rest.replace(/\s+/g, ' ').trim())
    if (!said) return { text: texts.what }
    if (said.length > MEMORY_TEXT_MAX) return { text: texts.tooLong }
    const { writes, problem } = rememberWrites(task.services, task.path, said)
    if (problem) return { text: texts[problem] }
    if (writes.length === 0) return { text: texts.known(quoted(task, said)) }
    task.writes.push(...writes)
    const line = quoted(task, said)
    task.use('remember', line)
    return { text: texts.remembered(line) }
  },
}

/** Takes out of the memory what somebody no longer wants there. */
export const forget: Ability = {
  writes: true,
  says: { en: ['forget'], sv: ['glöm'] },
  begins: { en: ['forget that', 'forget about', 'forget'], sv: ['glöm bort att', 'glöm att', 'glöm'] },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    const { writes, texts: lines } = forgetWrites(task.services, task.path, rest)
    if (lines.length === 0) return { text: texts.unknown }
    task.writes.push(...writes)
    const forgotten = lines.map((line) => quoted(task, line)).join(', ')
    task.use('forget', forgotten)
    return { text: texts.forgotten(forgotten) }
  },
}

/*
 * Turns chat messages into additions to, deletions from and listings of a workspace's remembered
 * lines. The adding and the deleting ability both put their database writes in `task.writes`
 * instead of carrying them out, note the step with `task.logTool` and answer with the lines
 * quoted. When nothing is to be stored or deleted, they return a text before either of those
 * steps. Listing reads the memories and queues nothing, and unlike the other two it does not set
 * `needsEditor`.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { MEMORY_TEXT_MAX } from '../../../../../shared/manager/memory.ts'
import { ANY_PLATFORM } from '../../../ai/platformNames.ts'
import { capitalize } from '../../../capitalize.ts'
import { buildForgetWrites, buildMemoryWrites, listMemories } from '../../memories.ts'
import type { Ability } from '../task.ts'

/**
 * An entry is a function where the answer contains a line, several lines or a count, and a plain
 * string otherwise.
 */
interface Texts {
  remembered(line: string): string
  alreadyKnown(line: string): string
  askForFact: string
  tooLong: string
  // The answers to the two problems that `buildMemoryWrites` returns: the line names a contact, or the memory is full.
  name: string
  full: string
  forgotten(lines: string): string
  howToCorrect: string
  notFound: string
  nothing: string
  listTitle(count: number): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    remembered: (line) => `I will remember this: ${line}`,
    alreadyKnown: (line) => `I remember that already: ${line}`,
    askForFact: 'What should I remember? Say "Remember that" and the rest.',
    tooLong: `That is too much for one line. Say it in at most ${MEMORY_TEXT_MAX} characters.`,
    name: 'That names one of your contacts, and I never write down who they are. Say it without the name.',
    full: 'My memory is full. Delete a line among the things I remember, then tell me again.',
    forgotten: (lines) => `I have forgotten this: ${lines}`,
    howToCorrect: 'For what is true instead, say "Remember that" and the whole sentence.',
    nothing: 'I remember nothing yet. Say "Remember that" and what I should know.',
    listTitle: (count) => (count === 1 ? 'I remember one thing:' : `I remember ${count} things:`),
    notFound: 'I remember nothing like that. All that I remember stands in its own tab above.',
  },
  sv: {
    remembered: (line) => `Jag kommer ihåg det här: ${line}`,
    alreadyKnown: (line) => `Det minns jag redan: ${line}`,
    askForFact: 'Vad ska jag komma ihåg? Säg ”Kom ihåg att” och resten.',
    tooLong: `Det är för mycket för en rad. Säg det med högst ${MEMORY_TEXT_MAX} tecken.`,
    name: 'Där finns namnet på en av dina kontakter, och jag skriver aldrig upp vilka de är. Säg det utan namnet.',
    full: 'Minnet är fullt. Ta bort en rad bland det jag minns och säg det sedan igen.',
    forgotten: (lines) => `Jag har glömt det här: ${lines}`,
    howToCorrect: 'Säg ”Kom ihåg att” och hela meningen om det som gäller i stället.',
    nothing: 'Jag minns inget än. Säg ”Kom ihåg att” och det jag ska veta.',
    listTitle: (count) => `Jag minns ${count === 1 ? 'en sak' : `${count} saker`}:`,
    notFound: 'Jag minns inget sådant. Allt jag minns står under en egen flik här ovanför.',
  },
}

/** As in "We are closed on Mondays, please remember that". */
const REMEMBER_THAT =
  /^by the way,? |[,.]? *(?:(?:please|can you|kan du|och|and) )*(?:remember|kom ihåg)(?: (?:that|this|it|det))?\W*$/giu

export const remember: Ability = {
  needsEditor: true,
  phrases: { en: ['remember'], sv: ['kom ihåg'] },
  commands: {
    en: ['remember that', 'remember', "(?:do not|don['’]t|never) forget(?: that)?"],
    sv: ['kom ihåg att', 'kom ihåg', 'minns att', 'glöm (?:inte|aldrig)(?: bort)?(?: att)?'],
  },
  // Queues at most one fact for each message. The early returns come in order: no fact, too long,
  // refused by `buildMemoryWrites`, already known. Not until all four are passed does anything
  // reach `task.writes`.
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    // `rest` wins if the fact follows the command. Otherwise the whole message is used without its
    // request: "We are closed on Mondays, please remember that" becomes "We are closed on
    // Mondays". A bare "Remember that" is cut down to nothing, which leads to the question below.
    const fact = capitalize((rest || task.turn.text.replace(REMEMBER_THAT, '')).replace(/\s+/g, ' ').trim())
    if (!fact) return { text: texts.askForFact }
    // Measured after runs of whitespace have become single spaces, so line breaks and double
    // spaces do not use up the limit. A fact of exactly `MEMORY_TEXT_MAX` characters passes.
    if (fact.length > MEMORY_TEXT_MAX) return { text: texts.tooLong }
    const { writes, problem } = buildMemoryWrites(task.services, task.path, fact)
    // `problem` is itself a key of `Texts`, so a new kind of problem needs a text under the same
    // name in both languages.
    if (problem) return { text: texts[problem] }
    // No writes and no problem together mean that the fact is there already.
    if (writes.length === 0) return { text: texts.alreadyKnown(task.quote(fact)) }
    task.writes.push(...writes)
    const line = task.quote(fact)
    task.logTool('remember', line)
    return { text: texts.remembered(line) }
  },
}

/** "Forget it" is about the last draft. */
const NOT_IT = `(?! (?:it|this|that|det|den|${ANY_PLATFORM})(?!\\p{L}))`

/**
 * The lookahead in `NOT_IT` rejects a pronoun or platform name only as a whole word: "forget it"
 * is no command here, while "forget Italian lessons" is, because a letter follows "It".
 */
export const forget: Ability = {
  needsEditor: true,
  phrases: { en: ['forget'], sv: ['glöm'] },
  commands: {
    en: ['forget that(?! one)', 'forget about', `forget${NOT_IT}`],
    sv: ['glöm bort att', 'glöm att', `glöm${NOT_IT}`],
  },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    // "Forget that Eva is off on Mondays. She is off on Tuesdays": the second sentence is a new fact, not part of the
    // one to delete.
    const [fact = '', correction] = rest.split(/(?<=[.!?])\s+(?=\S)/)
    // Only the first sentence decides what is deleted. One request can match several memories, so
    // the result is a list.
    const { writes, texts: lines } = buildForgetWrites(task.services, task.path, fact)
    if (lines.length === 0) return { text: texts.notFound }
    task.writes.push(...writes)
    const forgotten = lines.map((line) => task.quote(line)).join(', ')
    task.logTool('forget', forgotten)
    // The correction is not stored. Its presence only adds the hint on how to tell it, and
    // `filter(Boolean)` drops the empty place when there is none.
    return { text: [texts.forgotten(forgotten), correction && texts.howToCorrect].filter(Boolean).join('\n') }
  },
}

/**
 * Limits the lines in the answer, not the number in its title: with 20 memories the title says 20
 * and 15 lines follow.
 */
const MAX_LINES = 15

export const recall: Ability = {
  phrases: {
    en: ['what remember', 'what do remember', 'what know about us', 'what you know us'],
    sv: ['vad minns', 'vad kommer ihåg', 'vad vet om oss', 'vad minns om oss'],
  },
  commands: { en: ['(?:what )?do you remember'], sv: ['(?:vad )?minns du', '(?:vad )?kommer du ihåg'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const memories = listMemories(task.services, task.path)
    if (memories.length === 0) return { text: texts.nothing }
    const lines = memories.slice(0, MAX_LINES).map(({ text }) => `- ${text}`)
    return { text: [texts.listTitle(memories.length), ...lines].join('\n') }
  },
}

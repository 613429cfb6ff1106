import type { MainLanguage } from '../../../../../shared/locales.ts'
import { namesNobody } from '../../memories.ts'
import { openQuestion } from '../../openQuestion.ts'
import { proposeDrafts } from '../drafts.ts'
import { postAnswering } from '../postTexts.ts'
import type { Ability, Task } from '../task.ts'

const TEXTS: Record<
  MainLanguage,
  { none: string; found(count: number, words: string): string; begun: string }
> = {
  en: {
    none: 'I have read the inbox: no question waits there from several people at once. The Inbox shows who still waits for an answer.',
    found: (count, words) => `${count} people wait for an answer about the same thing: ${words}.`,
    begun: 'I have begun a post for all of them. Open it and fill in the answer: only you know that.',
  },
  sv: {
    none: 'Jag har läst inkorgen: ingen fråga väntar där från flera på en gång. I Inkorgen ser du vilka som fortfarande väntar på svar.',
    found: (count, words) => `${count} personer väntar på svar om samma sak: ${words}.`,
    begun: 'Jag har börjat på ett inlägg till dem alla. Öppna det och fyll i svaret: det vet bara du.',
  },
}

/** What several people ask in the inbox, and the beginning of a post that answers them. */
export const questions: Ability = {
  says: {
    en: ['people asked same inbox', 'asked same', 'people ask', 'questions', 'inbox'],
    sv: ['flera frågat samma inkorgen', 'frågat samma', 'folk frågar', 'frågor', 'inkorg*'],
  },
  answer(task) {
    const { services, path, lang, postLang, turn } = task
    const texts = TEXTS[lang]
    task.use('list_conversations')
    const question = openQuestion(services, path)
    if (!question) return { text: texts.none }
    const { n, words, asked } = question
    if (!turn.mayEdit) return { text: texts.found(n, words) }
    const cards = proposeDrafts(task, [
      { text: postAnswering(askedAloud(task, asked, words) ?? words, postLang) },
    ])
    return { text: `${texts.found(n, words)} ${texts.begun}`, cards }
  },
}

const LONGEST = 120
/** Each is held against the names of all contacts. */
const MOST_TRIED = 10
const GREETING = /^(?:(?:hi|hey|hello|hej|hejsan|hallå|tja)(?!\p{L})[\s,!.]*)+/iu
/** An address, a link or a number that belongs to somebody. */
const PRIVATE = /@|https?:|www\.|\d[\d\s-]{4,}/i

/** The shortest of these questions that everybody may read, as it was put; undefined when there is none. */
function askedAloud({ services, path }: Task, asked: string[], words: string): string | undefined {
  const shortest = asked
    .flatMap((text) => text.split(/(?<=[.!?])\s+|\n+/))
    .map((sentence) => sentence.replace(GREETING, '').trim())
    .filter(
      (sentence) =>
        sentence.endsWith('?') &&
        sentence.length <= LONGEST &&
        words.split(', ').every((word) => sentence.toLowerCase().includes(word)) &&
        !PRIVATE.test(sentence),
    )
    .sort((one, other) => one.length - other.length)
    .slice(0, MOST_TRIED)
  return shortest.find(namesNobody(services, path, shortest))
}

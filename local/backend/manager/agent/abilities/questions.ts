/*
 * Tells whether several people in the inbox wait for an answer to the same question, and starts a
 * post that answers them all. `findCommonQuestion` supplies the count, the shared words and the
 * messages. The post quotes one sentence from those messages if a suitable one is found, and
 * otherwise names the shared words. The answer itself stays a placeholder for the user to fill in.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { PLACEHOLDERS } from '../../../../../shared/posts/placeholders.ts'
import { ADDED_SENTENCES } from '../../../ai/addedSentences.ts'
import { toSentence } from '../../../ai/rewriteText.ts'
import { findCommonQuestion } from '../../findCommonQuestion.ts'
import { createNoNamesCheck } from '../../memories.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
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

export const questions: Ability = {
  onlyAnswers: true,
  phrases: {
    en: ['people asked same inbox', 'asked same', 'people ask', 'people asked', 'questions'],
    sv: ['flera frågat samma inkorgen', 'frågat samma', 'folk frågar', 'frågor'],
  },
  // The reply uses `lang`, the language of the chat, while the post is built in `postLang`. The
  // two may differ.
  answer(task) {
    const { services, path, lang, postLang, turn } = task
    const texts = TEXTS[lang]
    task.logTool('list_conversations')
    const question = findCommonQuestion(services, path)
    if (!question) return { text: texts.none }
    const { count, words, messages } = question
    // Without the right to edit, the user gets the finding but no draft.
    if (!turn.mayEdit) return { text: texts.found(count, words) }
    const cards = proposeDrafts(task, [
      { text: buildAnswerPost(findQuotableQuestion(task, messages, words) ?? words, postLang) },
    ])
    return { text: `${texts.found(count, words)} ${texts.begun}`, cards }
  },
}

const ANSWER_INTRODUCTION: Record<MainLanguage, string> = {
  en: 'Many of you have asked this lately:',
  sv: 'Många av er har frågat om det här på sistone:',
}

/**
 * Puts three paragraphs together with blank lines between them: the question, the placeholder for
 * the answer and the closing sentence.
 */
const buildAnswerPost = (question: string, lang: MainLanguage): string =>
  [
    `${ANSWER_INTRODUCTION[lang]} ${toSentence(question)}`,
    PLACEHOLDERS[lang].answer,
    ADDED_SENTENCES[lang].askUs,
  ].join('\n\n')

/**
 * Longer sentences are passed over, which keeps the quotation short within the post.
 */
const MAX_QUESTION_LENGTH = 120
const MAX_CANDIDATES = 10
/**
 * Removes several greetings in a row: "Hi, hello, do you cut hair?" becomes "do you cut hair?".
 * The lookahead leaves words such as "High" alone.
 */
const GREETING = /^(?:(?:hi|hey|hello|hej|hejsan|hallå|tja)(?!\p{L})[\s,!.]*)+/iu
/**
 * Matches an @, a web address, or a digit followed by at least four more digits, spaces or
 * hyphens. So "12345" and "070-12" are caught, but not "1500?" or "10:30".
 */
const PERSONAL_DATA = /@|https?:|www\.|\d[\d\s-]{4,}/i

/** The question is quoted in a public post, so it must not contain personal data. */
function findQuotableQuestion(
  { services, path }: Task,
  messages: string[],
  sharedWords: string,
): string | undefined {
  // A candidate is a single sentence that ends with a question mark and contains every shared
  // word, not a whole message. The shortest come first, and the limit applies before names are
  // checked.
  const candidates = messages
    .flatMap((text) => text.split(/(?<=[.!?])\s+|\n+/))
    .map((sentence) => sentence.replace(GREETING, '').trim())
    .filter(
      (sentence) =>
        sentence.endsWith('?') &&
        sentence.length <= MAX_QUESTION_LENGTH &&
        sharedWords.split(', ').every((word) => sentence.toLowerCase().includes(word)) &&
        !PERSONAL_DATA.test(sentence),
    )
    .sort((one, other) => one.length - other.length)
    .slice(0, MAX_CANDIDATES)
  // The first and thus shortest candidate without a name wins. If none passes, the result is
  // undefined and the caller falls back on the shared words.
  return candidates.find(createNoNamesCheck(services, path, candidates))
}

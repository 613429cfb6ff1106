import type { Language } from '../../../../language.ts'
import { openQuestion } from '../../suggestions.ts'
import type { Ability } from '../ability.ts'
import { askedAloud } from '../askedAloud.ts'
import { proposeDrafts } from '../drafts.ts'
import { postAnswering } from '../words.ts'

const TEXTS: Record<Language, { none: string; found(count: number, words: string): string; begun: string }> =
  {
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
    en: ['asked same', 'people asked same', 'people asked same inbox', 'inbox', 'people ask', 'questions'],
    sv: [
      'frågat samma',
      'flera frågat samma',
      'flera frågat samma inkorgen',
      'inkorg*',
      'folk frågar',
      'frågor',
    ],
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

/*
 * Checks the client's suggestions in German, French, Spanish and Portuguese against
 * translateSuggestion. The texts are loaded from the client's own language files, so a suggestion
 * that is reworded there but not in the table fails here. Questions must also lead to an answer in
 * findHelp, while changes to an e-mail must match the English texts.
 */
import { expect, test } from 'vitest'
import { assistant as help } from '../../web/src/i18n/en/assistant.ts'
import { writing as en } from '../../web/src/i18n/en/mail/messages/writing.ts'
import { findHelp } from './assistant/findHelp.ts'
import { translateSuggestion } from './translateSuggestion.ts'

type Texts = Record<string, Record<string, string>>

/**
 * Only the languages that `translateSuggestion` translates into English. The backend understands English and Swedish
 * itself.
 */
const assistants = import.meta.glob<Texts>('../../web/src/i18n/{de,fr,es,pt}/{assistant,packOnly}.ts', {
  eager: true,
})
const mails = import.meta.glob<Texts>('../../web/src/i18n/{de,fr,es,pt}/mail/messages/writing.ts', {
  eager: true,
})

/**
 * Flattens modules, their exports and their texts into pairs of key and text. The name of the
 * language is lost, so the same key comes back once for each language that has it.
 */
const textsOf = (modules: Record<string, Texts>, prefix: string) =>
  Object.values(modules)
    .flatMap((namespaces) => Object.values(namespaces).flatMap((texts) => Object.entries(texts)))
    .filter(([key]) => key.startsWith(prefix))

/** Only German and Portuguese suggest this question. English has another one in its place. */
const ON_ANOTHER_SCREEN = 'What if somebody wants no automatic messages?'

test('each question that the help assistant suggests is answered by the right help text', () => {
  const questions = textsOf(assistants, 'assistant.q.')
  const wrong = questions.filter(([key, question]) => {
    // The third part of the key is the screen: "assistant.q.week.1" would give "week".
    const [, , screen = ''] = key.split('.')
    const english = translateSuggestion(question)
    const sameScreen = Object.entries(help).filter(([other]) => other.startsWith(`assistant.q.${screen}.`))
    const isSame =
      sameScreen.length === 0 ||
      english === ON_ANOTHER_SCREEN ||
      sameScreen.some(([, one]) => one === english)
    // A screen without suggestions in English passes the comparison, but its question still needs
    // a real answer on that screen.
    return !isSame || !findHelp(english, '', screen)?.isAnswer
  })
  // 4 languages with 36 questions make 144. Without this count, a path or prefix that matches
  // nothing would leave `wrong` empty and the test would pass.
  expect(questions).toHaveLength(4 * 36)
  // Comparing with an empty list shows the failing keys and questions in the report.
  expect(wrong).toEqual([])
})

test('each suggested change to an e-mail is understood', () => {
  const changes = textsOf(mails, 'mail.say.chip.')
  expect(changes).toHaveLength(4 * 6)
  // The key is the same in each language, so it finds the exact English text that is expected.
  for (const [key, change] of changes) expect(translateSuggestion(change)).toBe(en[key as keyof typeof en])

  // Takes what stands between quotation marks, straight or angled, without a space just inside
  // them: « Plus court » gives "Plus court".
  const examplesIn = (text: string) => [...text.matchAll(/["«] ?(.+?) ?["»]/g)].map(([, example]) => example)
  const examples = textsOf(mails, 'mail.say.placeholder').flatMap(([, text]) => examplesIn(text))
  expect(examples).toHaveLength(4 * 2)
  const englishExamples = examplesIn(en['mail.say.placeholder'])
  for (const example of examples)
    expect(englishExamples).toContain(translateSuggestion(example ?? '').toLowerCase())
})

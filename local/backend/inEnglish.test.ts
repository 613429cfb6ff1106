/*
 * Checks that `inEnglish` turns the suggestions shown in German, French, Spanish and Portuguese
 * into wording that the English side knows. The translations are loaded straight from the web
 * app's files, so a reworded suggestion there can fail these tests. Help questions must also lead
 * `findHelp` to an answer, while e-mail changes must match the English text exactly.
 */
import { expect, test } from 'vitest'
import { assistant as help } from '../../web/src/i18n/en/assistant.ts'
import { writing as en } from '../../web/src/i18n/en/mail/messages/writing.ts'
import { findHelp } from './assistant/findHelp.ts'
import { inEnglish } from './inEnglish.ts'

type Texts = Record<string, Record<string, string>>

/** The languages that the services speak themselves have tests of their own. */
const assistants = import.meta.glob<Texts>('../../web/src/i18n/{de,fr,es,pt}/{assistant,packOnly}.ts', {
  eager: true,
})
const mails = import.meta.glob<Texts>('../../web/src/i18n/{de,fr,es,pt}/mail/messages/writing.ts', {
  eager: true,
})

/**
 * Flattens modules, their exports and the texts in them into pairs of key and text. The language
 * is lost on the way, so the same key comes back once for each language.
 */
const textsOf = (modules: Record<string, Texts>, begin: string) =>
  Object.values(modules)
    .flatMap((namespaces) => Object.values(namespaces).flatMap((texts) => Object.entries(texts)))
    .filter(([key]) => key.startsWith(begin))

/** Asked about auto-replies instead of how to pause them. */
const ELSEWHERE = 'What if somebody wants no automatic messages?'

test('every question that the help assistant offers is answered, and by what it is about', () => {
  const questions = textsOf(assistants, 'assistant.q.')
  const wrong = questions.filter(([key, question]) => {
    // The third part of the key names the screen: `assistant.q.inbox.1` would give `inbox`.
    const [, , screen = ''] = key.split('.')
    const asked = inEnglish(question)
    const sameScreen = Object.entries(help).filter(([other]) => other.startsWith(`assistant.q.${screen}.`))
    // Where the English file has no question for the screen, there is nothing to compare with, so
    // only the answer from `findHelp` counts.
    const isSame =
      sameScreen.length === 0 || asked === ELSEWHERE || sameScreen.some(([, one]) => one === asked)
    return !isSame || !findHelp(asked, '', screen)?.isAnswer
  })
  // Without the count, a glob that matches no files would leave `wrong` empty and the test would
  // pass. Four languages with 36 questions each make 144.
  expect(questions).toHaveLength(4 * 36)
  expect(wrong).toEqual([])
})

test('every change to an e-mail that is offered is understood', () => {
  const changes = textsOf(mails, 'mail.say.chip.')
  expect(changes).toHaveLength(4 * 6)
  for (const [key, change] of changes) expect(inEnglish(change)).toBe(en[key as keyof typeof en])

  // Takes what stands between straight quotes or guillemets and drops one space inside them, as
  // French typography sets it. The lazy match keeps two examples in one text apart.
  const examplesIn = (text: string) => [...text.matchAll(/["«] ?(.+?) ?["»]/g)].map(([, example]) => example)
  const examples = textsOf(mails, 'mail.say.placeholder').flatMap(([, text]) => examplesIn(text))
  expect(examples).toHaveLength(4 * 2)
  const inTheEnglish = examplesIn(en['mail.say.placeholder'])
  // Only the translated side is put in lower case, so the examples in the English placeholder must
  // be in lower case already.
  for (const example of examples) expect(inTheEnglish).toContain(inEnglish(example ?? '').toLowerCase())
})

/*
 * Checks that the suggestions which the web client shows in German, French, Spanish and Portuguese
 * are translated to the exact English wording. A suggestion that is reworded in one of these
 * languages fails here until the translation table has it too.
 */
import { expect, test } from 'vitest'
import { writing as en } from '../../../../web/src/i18n/en/mail/messages/writing.ts'
import { translateSuggestion } from './translateSuggestion.ts'

type Texts = Record<string, Record<string, string>>

const mails = import.meta.glob<Texts>('../../../../web/src/i18n/{de,fr,es,pt}/mail/messages/writing.ts', {
  eager: true,
})

const textsOf = (prefix: string) =>
  Object.values(mails)
    .flatMap((namespaces) => Object.values(namespaces).flatMap((texts) => Object.entries(texts)))
    .filter(([key]) => key.startsWith(prefix))

test('each suggested change to an e-mail is understood', () => {
  const changes = textsOf('mail.say.chip.')
  // Four languages with six suggestions each. Without the count, the loop would also pass if no
  // text was found.
  expect(changes).toHaveLength(4 * 6)
  for (const [key, change] of changes) expect(translateSuggestion(change)).toBe(en[key as keyof typeof en])

  // Accepts straight quotes and guillemets, with or without a space inside them.
  const examplesIn = (text: string) => [...text.matchAll(/["«] ?(.+?) ?["»]/g)].map(([, example]) => example)
  const examples = textsOf('mail.say.placeholder').flatMap(([, text]) => examplesIn(text))
  expect(examples).toHaveLength(4 * 2)
  const englishExamples = examplesIn(en['mail.say.placeholder'])
  for (const example of examples)
    expect(englishExamples).toContain(translateSuggestion(example ?? '').toLowerCase())
})

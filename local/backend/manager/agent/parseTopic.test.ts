/*
 * Checks how `parseTopic` splits a Swedish or English request into the words for the post and the
 * instructions to the agent. The table covers topics that are statements, with the text, the
 * expected words and at most one aside in a row. The last test covers a bare name and requests
 * without a topic.
 */
import { expect, test } from 'vitest'
import { parseTopic } from './parseTopic.ts'

test.each<[string, string, string?]>([
  [
    'Skriv ett inlägg om att vi har stängt på fredag, men nämn inte varför',
    'vi har stängt på fredag',
    'men nämn inte varför',
  ],
  [
    'Write a post that we are closed, but do not say why, Tara is ill',
    'we are closed',
    'but do not say why, Tara is ill',
  ],
  [
    'Skriv ett inlägg om att vi har stängt på fredag för Eva är sjuk, men säg inte det',
    'vi har stängt på fredag',
    'för Eva är sjuk, men säg inte det',
  ],
  ['Skriv ett inlägg om att vi har nya stolar, utan emojis', 'vi har nya stolar', 'utan emojis'],
  ['Skriv ett inlägg om att vi har nya stolar utan några emojis', 'vi har nya stolar', 'utan några emojis'],
  ['Write a post about our new sauna: it opens on Tuesday at 18', 'our new sauna: it opens on Tuesday at 18'],
  [
    'Write a post that we have new chairs. Keep it short! Book now.',
    'we have new chairs. Book now.',
    'Keep it short!',
  ],
  ['Jag vill att du skriver om att vi har öppet, utan undantag', 'vi har öppet, utan undantag'],
  [
    'Skriv om att rean börjar på lördag och skriv att det är 20 % på allt, men inte på presentkort',
    'rean börjar på lördag. Det är 20 % på allt, men inte på presentkort',
  ],
  ['Vi har stängt på fredag, kan du skriva om det?', 'Vi har stängt på fredag'],
])('"%s" is about "%s"', (text, words, aside) => {
  // A row without a third value expects an empty list, so the test fails if an exception such as
  // "utan undantag" is taken for an instruction.
  expect(parseTopic(text)).toMatchObject({ words, isStatement: true, instructions: aside ? [aside] : [] })
})

test('a bare name is no statement, and a request without a topic has none', () => {
  expect(parseTopic('Skriv ett inlägg om våra öppettider')).toMatchObject({ isStatement: false })
  // In the second request, the text after the colon is only an instruction, so no words remain for
  // a topic.
  expect([parseTopic('Skriv ett inlägg'), parseTopic('Write a post: keep it short')]).toEqual([
    undefined,
    undefined,
  ])
})

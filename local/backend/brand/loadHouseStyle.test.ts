import { expect, test } from 'vitest'
import { applyHouseRules } from './applyHouseRules.ts'
import { type HouseRule, parseHouseRule } from './parseHouseRule.ts'

test.each<[line: string, rule: HouseRule | undefined]>([
  ['No emoji', { kind: 'noEmoji' }],
  ['Använd aldrig emojis.', { kind: 'noEmoji' }],
  ['No emoji on LinkedIn', undefined],
  ['Never without emoji', undefined],
  ['Inga hashtaggar', { kind: 'noHashtags' }],
  ['Utan utropstecken!', { kind: 'noExclamations' }],
  ['No exclamation marks in a row', { kind: 'noExclamationRows' }],
  ['Never say cheap', { kind: 'noWords', words: ['cheap'] }],
  ['Säg aldrig ”billig” eller ”rea”', { kind: 'noWords', words: ['billig', 'rea'] }],
  ['Skriv inte ordet kund', { kind: 'noWords', words: ['kund'] }],
  ['Avoid the word cheap', { kind: 'noWords', words: ['cheap'] }],
  ['Never ask customers to write reviews', undefined],
  ['Never percentage discounts', undefined],
  ['Never discounts', undefined],
  ['No pressure with "last chance"', undefined],
  ['At most 2 sentences', { kind: 'limit', max: 2, unit: 'sentences' }],
  ['Keep posts to max 40 words', { kind: 'limit', max: 40, unit: 'words' }],
  ['Högst tre meningar', { kind: 'limit', max: 3, unit: 'sentences' }],
  ['Max 200 tecken', { kind: 'limit', max: 200, unit: 'characters' }],
  ['Keep it short', { kind: 'limit', max: 3, unit: 'sentences' }],
  ['Always end with "See you at Saga!"', { kind: 'closing', words: 'See you at Saga!' }],
  ['Avsluta alla inlägg med: Välkommen in', { kind: 'closing', words: 'Välkommen in' }],
  ['End with a question', undefined],
  ['Warm tone', undefined],
  ['We are closed in July', undefined],
])('"%s" is a rule only if the whole line can be enforced', (line, rule) => {
  expect(parseHouseRule(line, false)).toEqual(rule)
})

test('a line under "Never" needs no "never"', () => {
  expect(parseHouseRule('Emojis', true)).toEqual({ kind: 'noEmoji' })
  for (const line of ['"cheap"', 'We never say cheap', 'To say cheap'])
    expect(parseHouseRule(line, true), line).toEqual({ kind: 'noWords', words: ['cheap'] })
  expect(parseHouseRule('cheap, discount', true)).toEqual({ kind: 'noWords', words: ['cheap', 'discount'] })
  expect(parseHouseRule('Rea och rabatt', true)).toEqual({ kind: 'noWords', words: ['Rea', 'rabatt'] })
  expect(parseHouseRule('Make promises', true)).toBeUndefined()
  expect(parseHouseRule('End with "Bye"', true)).toBeUndefined()
})

const rulesOf = (...lines: string[]) => lines.flatMap((line) => parseHouseRule(line, false) ?? [])

test.each([
  [['No emoji'], 'Nya 🎉 tider i dag 🎉!', 'Nya tider i dag!'],
  [['No exclamation marks'], 'Hej! Visst?! Kom!!', 'Hej. Visst? Kom.'],
  [
    ['Never say cheap'],
    'Cheap cuts.\n\nBook now. So cheap!\nBye #cheap #cuts',
    'Cheap cuts.\n\nBook now.\nBye #cuts',
  ],
  [
    ['Använd aldrig ordet rea'],
    'Nya stolar.\n\nRean är här! Välkommen, reagera gärna.',
    'Nya stolar.\n\nVälkommen, reagera gärna.',
  ],
  [
    ['Säg aldrig billig'],
    'Hej!\n\n1. Tvätt.\n2. Billigt kl. 18 på fredag.\n3. Fön.',
    'Hej!\n\n1. Tvätt.\n3. Fön.',
  ],
  [['Säg aldrig billig'], 'Billig klippning och rea.', 'Billig klippning och rea.'],
  [['At most 2 sentences'], 'One. Two!\n\nThree. Four.', 'One. Two!'],
  [['Max 3 words'], 'Only this one long sentence. Bye.', 'Only this one long sentence.'],
  [['At most 2 sentences', 'End with "Bye!"'], 'One. Two. Three.', 'One.\n\nBye!'],
  [['End with "Bye!"'], 'One.\n\nBye!', 'One.\n\nBye!'],
])('%j', (lines, draft, text) => {
  expect(applyHouseRules(draft, rulesOf(...lines))).toBe(text)
})

test('a text of many thousand sentences is shortened quickly', () => {
  const from = performance.now()
  expect(applyHouseRules('One. '.repeat(14_000), rulesOf('Keep it short', 'At most 2 words'))).toBe(
    'One. One.',
  )
  expect(applyHouseRules('!'.repeat(70_000), rulesOf('No exclamation marks'))).toBe('.')
  expect(applyHouseRules(`Hi${' '.repeat(70_000)}.${' '.repeat(70_000)}`, rulesOf('Never say hi'))).toMatch(
    /^Hi/,
  )
  expect(performance.now() - from).toBeLessThan(2000)
})

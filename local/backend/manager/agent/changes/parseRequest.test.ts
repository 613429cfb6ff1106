/*
 * Sends requests in Swedish and English through parsing, applying and rewriting, with the real
 * list of known changes, and compares the text that comes out. One helper runs the three steps for
 * all tests and gives back either the new text or the clauses that were not understood. The
 * expected texts are derived from one sample post, so a change to that sample reaches most
 * expectations.
 */
import { expect, test } from 'vitest'
import type { Task } from '../task.ts'
import { applyRequest, parseRequest, rewriteText } from './parseRequest.ts'

const TEXT = 'Nya tider på fredag! 💇‍♀️\n\nVi har öppet till åtta. #salong #umeå'

/**
 * Any clause that is not understood is returned in an array in place of the text, so a test that
 * expects a text fails and shows the words that caused it.
 */
function changed(request: string, text = TEXT) {
  const begun = { text, changes: [] }
  const { work, unknown } = applyRequest(parseRequest(request), begun, (work, change) =>
    rewriteText({ lang: 'sv' } as Task, work, change),
  )
  return unknown.length > 0 ? unknown : work.text
}

const SHORT = 'Nya tider på fredag! 💇‍♀️'
/**
 * The added lines are Swedish even for "make it warmer", because the language is detected from the
 * post and not from the request.
 */
const WARM = `Hej på er!\n\n${TEXT}\n\nVi längtar efter att få träffa er.`
const PLAIN = TEXT.replace(/ #.*/, '')

// The first item of each row is the expected text; the others are requests that must all lead to
// it.
test.each([
  [SHORT, 'kortare', 'Kortare tack!', 'Kan du göra det lite kortare?', 'Det är för långt', 'mindre text'],
  [SHORT, 'make it shorter', 'Could you make the post a bit shorter, please?', 'too long', 'Shorten it'],
  [WARM, 'varmare', 'Gör den mer personlig', 'Bra, men lite vänligare', 'make it warmer', 'friendlier'],
  [`${TEXT}\n\nVad tycker du?`, 'avsluta med en fråga', 'en fråga på slutet', 'Add a question at the end'],
  [PLAIN, 'without hashtags', 'Ta bort hashtaggarna', 'inga hashtags, tack'],
  [
    PLAIN.replace(' 💇‍♀️', ''),
    'utan emoji och hashtaggar',
    'Ta bort emojierna och hashtaggarna',
    'no emoji, no hashtags',
  ],
  [TEXT.replace('fredag', 'lördag'), 'skriv "lördag" i stället för "fredag"', 'byt fredag mot lördag'],
  [TEXT.replace('Nya tider', 'Nya stolar'), 'write nya stolar instead of nya tider'],
  [`Hej alla.\n\n${TEXT}`, 'börja med: Hej alla', 'Börja med "Hej alla"'],
  [`${TEXT}\n\nVi har kaffe, te och bullar.`, 'Nämn att vi har kaffe, te och bullar'],
  [`${TEXT}\n\nVi ses igen den 2 januari.`, 'skriv "Vi ses igen den 2 januari" sist'],
  ['Hej, nu kör vi', 'Skriv "Hej, nu kör vi" i stället'],
])('%j', (text, ...requests) => {
  for (const request of requests) expect(changed(request), request).toBe(text)
})

test.each([
  ['Nämn inte att det är lördag', 'Mer som Picasso', 'Slingor för kort hår kostar 900 kronor hos oss.'],
  [
    'Eva är sjuk på tisdag',
    'Svara Ida Ek att vi har tid på torsdag',
    'Lägg till ett pris',
    'byt måndag mot lördag',
  ],
])('"%s", "%s", "%s" and similar sentences are not understood as changes', (...requests) => {
  // The whole sentence must come back as one clause. Its final full stop is lost because parsing
  // splits there.
  for (const request of requests) expect(changed(request), request).toEqual([request.replace(/\.$/, '')])
})

test('parts that no rule understands are returned', () => {
  expect(changed('kortare, och som Strindberg')).toEqual(['som Strindberg'])
})

test('shortening keeps numbered lists intact, and does not shorten a single sentence', () => {
  const list = 'Tre frågor:\n\n1. Hur ofta?\n2. Hur mycket?\n\nVälkommen!'
  expect(changed('kortare', list)).toBe('Tre frågor:\n\n1. Hur ofta?\n2. Hur mycket?')
  // A known change that leaves the text as it is still counts as understood, so the text comes
  // back and not a list of clauses.
  expect(changed('kortare', 'En enda mening.')).toBe('En enda mening.')
})

/*
 * Checks `wishOf` from request to resulting text, with requests in both languages and the task's
 * language set to Swedish.
 */
import { expect, test } from 'vitest'
import type { Task } from '../task.ts'
import { wishOf } from './wish.ts'

const TEXT = 'Nya tider på fredag! 💇‍♀️\n\nVi har öppet till åtta. #salong #umeå'

/**
 * The cast hides that this task has only three fields. If `wishOf` reads another one, it has to be
 * added here.
 */
const changed = (request: string, text = TEXT) =>
  wishOf({ turn: { text: request }, now: new Date(), lang: 'sv' } as unknown as Task, text, undefined)

test.each([
  ['kortare', 'Nya tider på fredag! 💇‍♀️'],
  ['without hashtags', 'Nya tider på fredag! 💇‍♀️\n\nVi har öppet till åtta.'],
  ['utan emoji och utan hashtaggar', 'Nya tider på fredag!\n\nVi har öppet till åtta.'],
  ['skriv "lördag" i stället för "fredag"', TEXT.replace('fredag', 'lördag')],
  ['write nya stolar instead of nya tider', TEXT.replace('Nya tider', 'Nya stolar')],
  ['börja med: Hej alla', `Hej alla.\n\n${TEXT}`],
  ['add that we serve coffee', `${TEXT}\n\nWe serve coffee.`],
  ['avsluta med en fråga', `${TEXT}\n\nVad tycker du?`],
])('"%s" is done', (request, text) => {
  // The empty array has to match exactly, so a part that wasn't understood fails the test.
  expect(changed(request)).toMatchObject({ text, unknown: [] })
})

test('what no rule understands is told, and the rest is done', () => {
  // The comma and "och" both split the request, and the blank part between them is dropped.
  expect(changed('kortare, och som Strindberg')).toMatchObject({
    text: 'Nya tider på fredag! 💇‍♀️',
    unknown: ['som Strindberg'],
  })
})

test('a list keeps its numbers when it gets shorter, and a single sentence stays whole', () => {
  const list = 'Tre frågor:\n\n1. Hur ofta?\n2. Hur mycket?\n\nVälkommen!'
  expect(changed('kortare', list).text).toBe('Tre frågor:\n\n1. Hur ofta?\n2. Hur mycket?')
  expect(changed('kortare', 'En enda mening.').text).toBe('En enda mening.')
})

/*
 * Checks how cells become statuses or blocks, and which status wins. The words are compared
 * without case, accents and punctuation, and a lone tick counts as a yes.
 */
import { expect, test } from 'vitest'
import { blocklistWord, statusWord, strongestStatus } from './importStatus.ts'

// "constructor" must not find a property that every object inherits. "✔ Unsubscribed" shows that a
// tick counts only when it stands alone.
test.each([
  ['Opted in', 'subscribed'],
  ['NEVER_SUBSCRIBED', 'pending'],
  ['unknown', 'pending'],
  ['Spam complaint', 'complained'],
  ['Cleaned', 'bounced'],
  ['Nej', 'unsubscribed'],
  ['Sí', 'subscribed'],
  ['NON', 'unsubscribed'],
  ['Désabonnée', 'unsubscribed'],
  ['✓', 'subscribed'],
  ['✔ Unsubscribed', 'unsubscribed'],
  ['maybe', 'unknown'],
  ['constructor', 'unknown'],
  [' - ', 'empty'],
])('the status %j is %s', (cell, status) => {
  expect(statusWord(cell)).toBe(status)
})

test('any cell of a blocklist column but an empty one or a no blocks the person', () => {
  expect(['', 'FALSE', 'null', 'Nej', '0', 'Não'].map(blocklistWord)).toEqual(Array(6).fill('clear'))
  expect(['2024-03-05', 'true', '✓', 'Nej tack'].map(blocklistWord)).toEqual(Array(4).fill('blocked'))
})

test('the status with the highest rank wins', () => {
  expect(strongestStatus(['subscribed', null, 'bounced', 'complained', undefined, 'pending'])).toBe(
    'complained',
  )
  expect(strongestStatus([null, undefined])).toBeNull()
})

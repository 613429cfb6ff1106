/*
 * Runs `findRemoteChanges` on a table of cases: each row has the stored record, what the person
 * saw before and what they changed, then whether the stored values must be reported.
 */
import { expect, test } from 'vitest'
import { findRemoteChanges } from './overwriteCheck.ts'

const HOURS = { from: 9, to: 17 }

// `My  news ` becomes `My news` before it is compared, so that row finds the person's own text.
test.each([
  ['set where nothing was', { hours: HOURS }, { hours: null }, { hours: { from: 8, to: 12 } }, true],
  ['taken away', { hours: null }, { hours: HOURS }, { hours: { from: 8, to: 12 } }, true],
  ['the same as here', { hours: { ...HOURS } }, { hours: null }, { hours: HOURS }, false],
  ['as it was, read anew', { hours: { ...HOURS } }, { hours: HOURS }, { hours: null }, false],
  ['as it was typed, but for blanks', { name: 'My news' }, { name: 'My  news ' }, { name: 'Old' }, false],
  [
    'as it was typed into a list',
    { menu: [{ title: 'Book' }] },
    { menu: [{ title: 'Book ' }] },
    { menu: [] },
    false,
  ],
  ['of something else', { hours: HOURS }, { hours: null }, {}, false],
])('what a colleague has saved is asked about: %s', (_, stored, before, changes, isAsked) => {
  expect(findRemoteChanges<object>(stored, before, changes)).toEqual(isAsked ? stored : {})
})

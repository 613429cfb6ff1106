/*
 * Runs each pair of values through both `isSame` and `canonicalJson`, so that the faster
 * comparison can't drift from the serialised one.
 */
import { expect, test } from 'vitest'
import { canonicalJson, isSame } from './merging.ts'

const [epoch, record] = [new Date(0), { at: new Date(0), rows: [{ id: 'a', text: 'Hej' }] }]

// `structuredClone` creates new objects, so that pair can't match by identity. A null counts as a
// row in a list, but not as a field.
test.each([
  ['the order of the fields', { a: 1, b: 2 }, { b: 2, a: 1 }, true],
  ['a field with nothing chosen', { a: 1, b: null }, { a: 1 }, true],
  ['the same date', record, structuredClone(record), true],
  ['a date that was kept as text', epoch, epoch.toJSON(), true],
  ['another date', { at: epoch }, { at: new Date(1) }, false],
  ['a text deep inside', record, { ...record, rows: [{ id: 'a', text: 'Hej!' }] }, false],
  ['a row less', { rows: ['a', null] }, { rows: ['a'] }, false],
  ['an empty list for an empty map', { rows: [] }, { rows: {} }, false],
])('%s', (_name, before, after, same) => {
  expect(isSame(before, after)).toBe(same)
  expect(canonicalJson(before) === canonicalJson(after)).toBe(same)
})

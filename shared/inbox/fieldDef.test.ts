/*
 * Checks that labels become valid keys and that incomplete definitions get usable defaults.
 */
import { expect, test } from 'vitest'
import { FIELD_KEY_PATTERN, normalizeFieldDef, normalizeFieldKey } from './fieldDef.ts'

// `å` is split into a letter and a mark, and only the mark is removed, so it doesn't become `_`.
test.each([
  ['Hair-type 2', 'hair_type_2'],
  ['Hårtyp', 'hartyp'],
  ['x'.repeat(40), 'x'.repeat(30)],
])('a field called "%s" gets the key %s', (text, key) => {
  expect(normalizeFieldKey(text)).toBe(key)
  expect(key).toMatch(FIELD_KEY_PATTERN)
})

test('a field without a label shows its key, and an unknown type becomes text', () => {
  expect(normalizeFieldDef({ label: '', type: 'colour' }, 'hair')).toMatchObject({
    label: 'hair',
    type: 'text',
  })
})

/*
 * Checks that formatting a stored contact value and parsing the text again are inverse steps for
 * six field types, and that values of the wrong type end up empty in both directions. Each
 * definition is built by `normalizeFieldDef` from a type alone, since that is all the two
 * functions read.
 */
import { expect, test } from 'vitest'
import type { FieldValue } from '../../../../../shared/inbox/conversation.ts'
import { normalizeFieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { formatFieldValue, parseFieldValue } from './fieldValues.ts'

/**
 * A zone with an offset makes a missed conversion visible: in July it is two hours ahead of UTC,
 * so 08:30Z has to read 10:30.
 */
const TZ = 'Europe/Stockholm'
const definition = (type: string) => normalizeFieldDef({ type }, 'field')

test.each<[string, FieldValue, string]>([
  ['text', 'Anna', 'Anna'],
  ['number', -1.5, '-1.5'],
  ['date', '2026-07-01', '2026-07-01'],
  ['datetime', '2026-07-01T08:30:00.000Z', '2026-07-01T10:30'],
  ['boolean', false, 'false'],
  ['list', ['tea', 'cake'], 'tea, cake'],
])('a %s survives formatting and parsing', (type, stored, text) => {
  expect(formatFieldValue(definition(type), stored, TZ)).toBe(text)
  // The added spaces prove that parsing trims what was typed.
  expect(parseFieldValue(definition(type), ` ${text} `, TZ)).toEqual(stored)
})

test("a value that does not fit the field's type is shown and stored as empty", () => {
  expect(formatFieldValue(definition('datetime'), 'soon', TZ)).toBe('')
  expect(formatFieldValue(definition('boolean'), 'true', TZ)).toBe('')
  expect(formatFieldValue(definition('text'), undefined, TZ)).toBe('')
  for (const type of ['number', 'datetime', 'boolean']) {
    expect(parseFieldValue(definition(type), 'soon', TZ)).toBeNull()
  }
  expect(parseFieldValue(definition('text'), ' ', TZ)).toBeNull()
})

test('a list keeps every entry', () => {
  // The doubled commas leave 24 empty parts between the 25 entries, so the count is right only if
  // the empty ones are dropped and no entry is cut off.
  const typed = Array.from({ length: 25 }, (_, index) => `entry ${index}`).join(',,')
  expect(parseFieldValue(definition('list'), typed, TZ)).toHaveLength(25)
})

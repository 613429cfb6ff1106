/*
 * Tests the limits for an import file at the last accepted value and one step beyond it, and which
 * problem is named if there are two.
 */
import { expect, test } from 'vitest'
import { fileProblemOf, sizeProblemOf } from './fileProblem.ts'
import { IMPORT_LIMITS, parseCsv } from './parseCsv.ts'

test('a file must hold something, and not too much', () => {
  const { maxBytes } = IMPORT_LIMITS
  expect([0, 1, maxBytes, maxBytes + 1].map(sizeProblemOf)).toEqual(['empty', undefined, undefined, 'tooBig'])
})

/**
 * One header line and `count` lines with a single filled cell, so `count` is the number of data
 * rows.
 */
const rows = (count: number) => `email\n${'a\n'.repeat(count)}`

test.each([
  ['nothing', '', 'empty'],
  ['no rows', 'email\n\n,,', 'empty'],
  ['what no text holds', 'PK\x03\x04\x14\0"', 'empty'],
  ['all the rows that it may have', rows(IMPORT_LIMITS.maxRows), undefined],
  ['one row more', rows(IMPORT_LIMITS.maxRows + 1), 'tooMany'],
  ['one column too many', `${','.repeat(100)}\na`, 'tooWide'],
  ['also an open quote', `${','.repeat(100)}\n"a`, 'unclosed'],
])('a file with %s', (_, text, problem) => {
  expect(fileProblemOf(parseCsv(text))).toBe(problem)
})

/*
 * Checks the counts of skip reasons and the CSV text built for skipped rows. Most tests go through
 * `linesOf`, which turns that text into an array of lines, so the expected values show titles and
 * cells as they stand in the file. A pair holds a zero-based row index and a reason, while the
 * first CSV column shows the row's number in the file.
 */
import { expect, test } from 'vitest'
import { parseCsv } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import type { SkippedPair } from '../../../../../shared/inbox/contactImport/parseSkippedPairs.ts'
import { buildSkippedRowsCsv, countByReason, type SkippedRowsCsv } from './skippedRows.ts'

test('reasons are counted, the most frequent first', () => {
  // `invalid` and `duplicate` both occur twice, so this also checks that a tie keeps the order of
  // first appearance.
  const reasons = ['invalid', 'duplicate', 'duplicate', 'invalid', 'no_email'] as const
  expect(countByReason(reasons.map((reason, row) => [row, reason]))).toEqual([
    ['invalid', 2],
    ['duplicate', 2],
    ['no_email', 1],
  ])
})

const reasons = { invalid: 'Not valid', unknown: 'Skipped' } as SkippedRowsCsv['reasons']

/**
 * Without `rowNumbers`, a row's number is its index plus 2, so index 0 is shown as 2.
 */
const linesOf = (headers: string[], rows: string[][], pairs: SkippedPair[], rowNumbers: number[] = []) => {
  const labels = { row: 'Row', reason: 'Reason' }
  return buildSkippedRowsCsv({ pairs, parsed: { headers, rows, rowNumbers }, reasons, labels })
    .replace('\uFEFF', '')
    .trimEnd()
    .split('\r\n')
}

test.each([
  [
    ['Email', '', 'Email', 'Email'],
    ['Email', 'Column 2', 'Email (2)', 'Email (3)'],
  ],
  [
    ['Row', 'Reason', 'Row', 'Row (2)'],
    ['Row (2)', 'Reason (2)', 'Row (3)', 'Row (2) (2)'],
  ],
  [
    ['Column 2', '', 'Email (2)', 'Email', 'Email'],
    ['Column 2', 'Column 2 (2)', 'Email (2)', 'Email', 'Email (3)'],
  ],
])('no two columns of the file have the same title: %j', (headers, titles) => {
  // Numbered cells reveal whether renaming a title has moved a column.
  const cells = headers.map((_, column) => `cell ${column}`)
  expect(linesOf(headers, [cells], [[0, 'invalid']])).toEqual([
    ['Row', 'Reason', ...titles].join(','),
    ['2', 'Not valid', ...cells].join(','),
  ])
})

test('skipped rows keep all their cells, and none is run as a formula', () => {
  // The second row is padded to the full width. The third has four cells, but the last is empty,
  // so only `Column 3` is added. Index 9 has no row, so its line has just the number 11, the
  // reason and empty cells.
  const rows = [['ida@x.se', 'Ida'], ['=1+1'], ['Ek', ' Bo', 'bo@x.se', '']]
  expect(
    linesOf(['Email', 'Name'], rows, [
      [1, 'invalid'],
      [2, 'invalid'],
      [9, 'unknown'],
    ]),
  ).toEqual([
    'Row,Reason,Email,Name,Column 3',
    "3,Not valid,'=1+1,,",
    '4,Not valid,Ek, Bo,bo@x.se',
    '11,Skipped,,,',
  ])
})

test.each([
  ['Email;Name\n\n;;\nida@x.se;Ida\r\n\r\nbo;Bo', '6,Not valid,bo,Bo'],
  ['\nida@x.se;Ida\nbo;Bo', '3,Not valid,bo,Bo'],
])('a row has the number that it has in the file: %j', (text, line) => {
  // Index 1 is `bo` in both texts. In the first, the skipped lines still count, which gives 6
  // where index plus 2 would give 3.
  const { headers, rows, rowNumbers } = parseCsv(text, { delimiter: ';' })
  expect(linesOf(headers, rows, [[1, 'invalid']], rowNumbers)[1]).toBe(line)
})

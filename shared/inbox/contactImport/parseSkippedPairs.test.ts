/*
 * Checks how stored rows and codes are paired by position.
 */
import { expect, test } from 'vitest'
import { parseSkippedPairs } from './parseSkippedPairs.ts'

test('reads a list of skipped rows with invalid entries', () => {
  // The dropped '2' still uses up 'failed', so 5 meets 'new'.
  expect(parseSkippedPairs({ rows: [7, '2', 5, 3], codes: ['invalid', 'failed', 'new', null] })).toEqual([
    [7, 'invalid'],
    [5, 'unknown'],
    [3, 'unknown'],
  ])
  expect([
    parseSkippedPairs(undefined),
    parseSkippedPairs({ rows: 4 }),
    parseSkippedPairs({ rows: [1] }),
  ]).toEqual([[], [], [[1, 'unknown']]])
})

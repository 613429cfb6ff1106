/*
 * Checks how stored rows and codes are paired by position.
 */
import { expect, test } from 'vitest'
import { skippedPairsOf } from './skippedPairs.ts'

test('reads a list of skipped rows with invalid entries', () => {
  // The dropped '2' still uses up 'failed', so 5 meets 'new'.
  expect(skippedPairsOf({ rows: [7, '2', 5, 3], codes: ['invalid', 'failed', 'new', null] })).toEqual([
    [7, 'invalid'],
    [5, 'unknown'],
    [3, 'unknown'],
  ])
  expect([skippedPairsOf(undefined), skippedPairsOf({ rows: 4 }), skippedPairsOf({ rows: [1] })]).toEqual([
    [],
    [],
    [[1, 'unknown']],
  ])
})

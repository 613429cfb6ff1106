/*
 * Checks halves that floating point stores slightly too low, and that negative halves round up,
 * towards zero.
 */
import { expect, test } from 'vitest'
import { roundHalfUp } from './roundHalfUp.ts'

test.each([
  [1.005, 2, 1.01],
  [0.285, 2, 0.29],
  [12.25, 1, 12.3],
  [-2.5, 0, -2],
  [1.0049, 2, 1],
])('%s to %s decimals is %s', (value, digits, rounded) => {
  expect(roundHalfUp(value, digits)).toBe(rounded)
})

/*
 * Checks the numbers behind a chart's axes: where the ticks go, how they are written and how many
 * labels are skipped.
 */
import { expect, test } from 'vitest'
import { labelEvery, niceTicks, tickLabels } from './axis.ts'

// For 120 to 1530, a quarter of the range is 352.5, which is rounded up to a step of 500. The
// limits then move outward to 0 and 2000. The range 5797 to 5798 is first widened to a span of 4,
// from 5795.5 to 5799.5.
test.each([
  ['a line that barely moves', 5797, 5798, {}, [5795, 5796, 5797, 5798, 5799, 5800]],
  ['nothing at all', 0, 0, {}, [0, 1, 2, 3, 4]],
  ['one value', 3, 3, {}, [1, 2, 3, 4, 5]],
  ['a wide range', 120, 1530, {}, [0, 500, 1000, 1500, 2000]],
  ['losses and gains', -3, 5, {}, [-4, -2, 0, 2, 4, 6]],
  ['one fraction', 1.2, 1.2, { integer: false }, [1.18, 1.19, 1.2, 1.21, 1.22]],
  ['swapped limits', 5, -3, {}, [-4, -2, 0, 2, 4, 6]],
])('the ticks of %s', (_, low, high, options, ticks) => {
  expect(niceTicks(low, high, options)).toEqual({ ticks, min: ticks[0], max: ticks.at(-1) })
})

test('there are no ticks without a valid range', () => {
  expect(niceTicks(Number.NaN, 3)).toEqual({ ticks: [], min: 0, max: 1 })
})

test.each([
  [[0, 5000, 9999], '0 5,000 9,999'],
  [[10_000, 12_000, 14_000], '10K 12K 14K'],
  [[10_000, 10_500, 11_000, 11_500], '10K 10.5K 11K 11.5K'],
  [[10_000, 10_200, 10_400], '10K 10.2K 10.4K'],
  [[10_000, 10_025, 10_050], '10,000 10,025 10,050'],
  [[0, 500_000, 1_000_000], '0 500K 1M'],
])('%j are written as %s', (ticks, labels) => {
  expect(tickLabels(ticks, 'en-US').join(' ')).toBe(labels)
})

test('labels are left out until the others have room', () => {
  expect([labelEvery(50, 40), labelEvery(30, 40), labelEvery(0, 40)]).toEqual([1, 2, 1])
})

/*
 * Checks the rounding of ages and what the formatters return for missing values.
 */
import { expect, test } from 'vitest'
import * as format from './format.ts'

const MINUTE_MS = 60_000

// 59 min 29 s stays just under the half minute that would round up to 60 minutes and read '1 h'.
test.each([
  [59 * MINUTE_MS + 29_000, '59 min'],
  [90 * MINUTE_MS, '2 h'],
  [1439 * MINUTE_MS, '24 h'],
  [1440 * MINUTE_MS, '1 d'],
])('%d ms ago reads as %s', (ago, text) => {
  expect(format.ageText(Date.now() - ago)).toBe(text)
})

test('missing numbers are formatted as 0, and missing dates as empty text', () => {
  expect([format.formatNumber(), format.formatDollars(), format.formatPercent()]).toEqual([
    '0',
    '$0.00',
    '0%',
  ])
  // 0 counts as a missing date too.
  for (const write of [format.formatShortDate, format.formatDateAndTime, format.ageText]) {
    expect([write(undefined), write(0)]).toEqual(['', ''])
  }
  expect(format.formatCurrency(500, 'jpy')).toBe('¥500')
})

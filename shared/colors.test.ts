/*
 * Checks contrast, text colour, mixing and parsing against fixed numbers, including the fallback
 * for colours that cannot be read.
 */
import { expect, test } from 'vitest'
import { bestTextColor, contrastRatio, mixColors, normalizeMailColor } from './colors.ts'

test('contrast is computed for two colours, and an invalid one counts as black', () => {
  // White has luminance 1 and black 0, so the ratio is 1.05 / 0.05 = 21.
  expect(contrastRatio('#ffffff', '#000000')).toBeCloseTo(21)
  expect(contrastRatio(' #F4B860 ', '#f4b860')).toBe(1)
  expect(contrastRatio('red', '#ffffff')).toBeCloseTo(21)
  expect(contrastRatio('#f4b860', '#ffffff')).toBeCloseTo(1.77, 2)
  expect(contrastRatio('#1d2a33', '#f4b860')).toBeCloseTo(8.29, 2)
  // Dark text wins here with 8.29 against 1.77 for white.
  expect(bestTextColor('#f4b860')).toBe('#1d2a33')
  expect(bestTextColor('#0f2a3a')).toBe('#ffffff')
})

test.each([
  ['#ffffff', '#0f2a3a', 0.8, '#cfd4d8'],
  ['#0f2a3a', '#ffffff', 0.07, '#eef0f1'],
  ['#0f2a3a', '#ffffff', 0.28, '#bcc3c8'],
  ['#0f2a3a', '#ffffff', 0.55, '#7b8a93'],
  ['#000000', 'none', 0.5, '#808080'],
])('%s mixed into %s by %d is %s', (a, b, weight, mixed) => {
  // For red in the first row, 15 + (255 - 15) * 0.8 = 207, which is `cf`. The invalid `none`
  // counts as white when it is mixed into.
  expect(mixColors(a, b, weight)).toBe(mixed)
})

test('a valid colour has six hexadecimal digits', () => {
  const read = [' #ABCDEF ', '#abc', 'red', null].map((value) => normalizeMailColor(value, 'none'))
  expect(read).toEqual(['#abcdef', 'none', 'none', 'none'])
})

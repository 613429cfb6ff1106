/*
 * Checks the wrapped graphic fonts with real font files: which characters they keep, and whether
 * the drawn outline agrees with the measured width.
 */
import { expect, test } from 'vitest'
import { fontFile, GRAPHIC_FONTS } from '../../shared/media/canvas/fonts.ts'
import { wrapFont } from '../../shared/media/canvas/glyphFont.ts'
import { libraryFontFile, readPackagedFont } from './packagedFonts.ts'

test.each(GRAPHIC_FONTS)('$family draws Swedish, and leaves out characters that it lacks', ({ family }) => {
  const font = wrapFont(readPackagedFont(libraryFontFile(family, 700)))
  expect(font.family).toBe(family)
  // The emoji goes, the line break stays, and the narrow no-break space becomes a plain one
  // instead of vanishing.
  expect(font.removeMissingGlyphs('Räksmörgås 🎉\n1\u202f200 kr')).toBe('Räksmörgås \n1 200 kr')
  const across = [...font.path('Räksmörgås', 10, 50, 40).matchAll(/[ML](-?[\d.]+) /g)].map(([, x]) =>
    Number(x),
  )
  const width = font.width('Räksmörgås', 40)
  expect(Math.max(...across)).toBeGreaterThan(width * 0.8)
  expect(Math.max(...across)).toBeLessThan(10 + width * 1.1)
})

test('with letter spacing, the width is right and letters are not joined', () => {
  const font = wrapFont(readPackagedFont(fontFile('Source Serif 4', 700)))
  const alone = [...'fika'].reduce((sum, letter) => sum + font.width(letter, 100), 0)
  // Four letters have three gaps of 10, hence 30. The precision of -1 tolerates a difference below
  // 5, which leaves room for kerning.
  expect(font.width('fika', 100, 10)).toBeCloseTo(alone + 30, -1)
  expect([font.width('', 40, 10), font.path('', 0, 0, 40)]).toEqual([0, ''])
})

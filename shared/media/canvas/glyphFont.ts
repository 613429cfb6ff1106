/*
 * Wraps a font file so that text can be measured and drawn as SVG outlines. `width` and `path`
 * both shape text word by word through `shapeWord` and its shared cache, so what is measured
 * agrees with what is drawn. Shaped runs are in font units and scaled afterwards, so one cached
 * run serves all font sizes.
 */
import { create, type Font, type GlyphRun } from 'fontkit'
import { orderWordsVisually } from './orderWordsVisually.ts'

export interface GlyphFont {
  family: string
  removeMissingGlyphs: (text: string) => string
  width: (text: string, size: number, letterSpacing?: number) => number
  /** The text's outline as an SVG path. Its baseline starts at `x`, `y`. */
  path: (text: string, x: number, y: number, size: number, letterSpacing?: number) => string
}

const MAX_CACHED_RUNS = 5000

/** Turns ligatures off, because letter spacing must separate their letters. */
const NO_LIGATURES = { liga: false, clig: false, dlig: false }

const countCharacters = (text: string): number => [...text].length

export function wrapFont(bytes: Uint8Array): GlyphFont {
  const font = create(bytes as Parameters<typeof create>[0]) as Font
  const runs = new Map<string, GlyphRun>()

  function shapeWord(word: string, hasSpacing: boolean): GlyphRun {
    // Runs with and without ligatures differ, so the key begins with the flag, as in `falsehello`.
    const key = `${hasSpacing}${word}`
    const run = runs.get(key) ?? (hasSpacing ? font.layout(word, NO_LIGATURES) : font.layout(word))
    // A full cache is emptied as a whole. `run` has been read by then and becomes its first new
    // entry.
    if (runs.size >= MAX_CACHED_RUNS) runs.clear()
    runs.set(key, run)
    return run
  }

  // With 1000 units per em, an advance of 1200 at size 50 gives 60. Three characters with a
  // spacing of 2 add 6, which makes 66.
  const measureWord = (word: string, size: number, letterSpacing: number): number =>
    word
      ? (shapeWord(word, letterSpacing !== 0).advanceWidth * size) / font.unitsPerEm +
        letterSpacing * countCharacters(word)
      : 0

  return {
    family: font.getName('fontFamily', 'en') || 'Custom',
    // Composing comes first, so that "e" with a combining accent is looked up as the single
    // character "é". Line feeds are exempt from the lookup and survive.
    removeMissingGlyphs: (text) =>
      // Replaces special spaces and the non-breaking hyphen, which many fonts lack, by ordinary ones.
      // U+FEFF also counts as whitespace, but has no width, so it must not become a space.
      text
        .normalize('NFC')
        .replaceAll('\u2011', '-')
        .replace(/[^\S\n\ufeff]/g, ' ')
        .replace(/[^\n]/gu, (character) =>
          font.hasGlyphForCodePoint(character.codePointAt(0) as number) ? character : '',
        ),
    width(text, size, letterSpacing = 0) {
      if (!text) return 0
      const words = text.split(' ')
      const spaces = (words.length - 1) * measureWord(' ', size, letterSpacing)
      // Each character has added its spacing, but none belongs after the last: "a b" with a
      // spacing of 2 adds 6, and 4 remain.
      return words.reduce((sum, word) => sum + measureWord(word, size, letterSpacing), spaces) - letterSpacing
    },
    path(text, x, y, size, letterSpacing = 0) {
      const scale = size / font.unitsPerEm
      let at = x
      const outlines = orderWordsVisually(text).map((word) => {
        const { glyphs, positions } = shapeWord(word, letterSpacing !== 0)
        const outline = glyphs.map((glyph, index) => {
          const { xOffset = 0, yOffset = 0, xAdvance = 0 } = positions[index] ?? {}
          // Font coordinates grow upwards and SVG coordinates downwards, hence the negative scale
          // and the subtracted `yOffset`.
          const drawn = glyph.path
            .scale(scale, -scale)
            .translate(at + xOffset * scale, y - yOffset * scale)
            .toSVG()
          // One glyph can stand for several characters, so spacing is counted by code points, as
          // in `measureWord`.
          at += xAdvance * scale + letterSpacing * glyph.codePoints.length
          return drawn
        })
        at += measureWord(' ', size, letterSpacing)
        return outline.join('')
      })
      return outlines.join('')
    },
  }
}

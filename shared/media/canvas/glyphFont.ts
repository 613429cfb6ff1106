import { create, type Font, type GlyphRun } from 'fontkit'

/** A font's file, as far as pictures need it. */
export interface GlyphFont {
  family: string
  /** The text without what the font has no characters for, such as most emoji. */
  drawable: (text: string) => string
  width: (text: string, size: number, letterSpacing?: number) => number
  /** The text's outline as an SVG path. Its baseline begins at the given place. */
  path: (text: string, x: number, y: number, size: number, letterSpacing?: number) => string
}

const MOST_RUNS = 1000

/** Letters that are set apart can't be joined. */
const APART = { liga: false, clig: false, dlig: false }

const lengthOf = (text: string): number => [...text].length

export function wrapFont(bytes: Uint8Array): GlyphFont {
  const font = create(bytes as Parameters<typeof create>[0]) as Font
  const runs = new Map<string, GlyphRun>()

  /** Shaping a text is slow, and the same ones are measured again and again. */
  function runOf(text: string, isApart: boolean): GlyphRun {
    const key = `${isApart}${text}`
    const run = runs.get(key) ?? (isApart ? font.layout(text, APART) : font.layout(text))
    if (runs.size >= MOST_RUNS) runs.clear()
    runs.set(key, run)
    return run
  }

  return {
    family: font.getName('fontFamily', 'en') || 'Custom',
    drawable: (text) =>
      text
        .normalize('NFC')
        .replace(/[^\S\n]/g, ' ')
        .replace(/[^\n]/gu, (character) =>
          font.hasGlyphForCodePoint(character.codePointAt(0) as number) ? character : '',
        ),
    width(text, size, letterSpacing = 0) {
      if (!text) return 0
      const scale = size / font.unitsPerEm
      return runOf(text, letterSpacing !== 0).advanceWidth * scale + letterSpacing * (lengthOf(text) - 1)
    },
    path(text, x, y, size, letterSpacing = 0) {
      if (!text) return ''
      const scale = size / font.unitsPerEm
      const { glyphs, positions } = runOf(text, letterSpacing !== 0)
      let at = x
      return glyphs
        .map((glyph, index) => {
          const { xOffset = 0, yOffset = 0, xAdvance = 0 } = positions[index] ?? {}
          const outline = glyph.path
            .scale(scale, -scale)
            .translate(at + xOffset * scale, y - yOffset * scale)
            .toSVG()
          at += xAdvance * scale + letterSpacing * glyph.codePoints.length
          return outline
        })
        .join('')
    },
  }
}

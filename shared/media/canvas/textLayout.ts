import type { GlyphFont } from './glyphFont.ts'
import type { TextLayer } from './layers.ts'

type Measure = (text: string) => number

/** A word longer than `maxWidth` gets a line of its own and is not split. */
export function wrapTextLines(text: string, measure: Measure, maxWidth: number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    for (const word of paragraph.split(/\s+/).filter(Boolean)) {
      const line = lines.at(-1)
      const longer = line ? `${line} ${word}` : word
      if (line && measure(longer) > maxWidth) lines.push(word)
      else lines[lines.length - 1] = longer
    }
    return lines
  })
}

/** Rough estimate, used while the font is not loaded. */
export function estimateTextWidth(text: string, size: number, letterSpacing: number): number {
  const { length } = [...text]
  return length * size * 0.55 + Math.max(0, length - 1) * letterSpacing
}

interface TextLine {
  text: string
  x: number
  /** Position of the baseline. */
  y: number
  w: number
}

interface TextLayout {
  lines: TextLine[]
  /** Pixels from one baseline to the next. */
  lineHeight: number
  height: number
  pad: number
}

/** Assumed height of the letters above the baseline, as a share of the font size. */
const ASCENT_RATIO = 0.8

export function layoutTextLayer(layer: TextLayer, font: GlyphFont | null): TextLayout {
  const { x, y, w, size, letterSpacing, align } = layer
  const measure: Measure = (line) =>
    font ? font.width(line, size, letterSpacing) : estimateTextWidth(line, size, letterSpacing)
  const typed = layer.upper ? layer.text.toUpperCase() : layer.text
  const pad = layer.bg ? layer.pad : 0
  const lineHeight = size * (layer.lineHeight || 1.15)
  const texts = wrapTextLines(
    font ? font.removeMissingGlyphs(typed) : typed,
    measure,
    Math.max(20, w - 2 * pad),
  )
  const lines = texts.map((text, index) => {
    const width = measure(text)
    const starts = { left: x + pad, center: x + w / 2 - width / 2, right: x + w - pad - width }
    return { text, x: starts[align], y: y + pad + size * ASCENT_RATIO + index * lineHeight, w: width }
  })
  return { lines, lineHeight, height: lines.length * lineHeight + 2 * pad, pad }
}

/** The background behind one line of text. */
export const pillBox = (line: TextLine, size: number, { lineHeight, pad }: TextLayout) => ({
  x: line.x - pad,
  y: line.y - size * ASCENT_RATIO - pad * 0.5,
  width: line.w + 2 * pad,
  height: lineHeight + pad,
})

import { createRequire } from 'node:module'

const require = createRequire(import.meta.url)

const fontFiles = (family: string, weight: number, subsets: string[]): string[] =>
  subsets.map((subset) =>
    require.resolve(`@fontsource/${family}/files/${family}-${subset}-${weight}-normal.woff`),
  )

const fontFilesWithFallback = (family: string, weight: number): string[] => [
  ...fontFiles(family, weight, ['latin', 'latin-ext', 'vietnamese']),
  ...fontFiles('noto-sans', weight, ['greek', 'cyrillic', 'cyrillic-ext']),
]

const FACES = {
  body: fontFilesWithFallback('hanken-grotesk', 400),
  strong: fontFilesWithFallback('hanken-grotesk', 600),
  display: fontFilesWithFallback('bricolage-grotesque', 700),
}

export interface TextStyle {
  face: keyof typeof FACES
  size: number
  color: string
}

interface TextBox {
  x: number
  /** The baseline of the first line. */
  y: number
  /** Text that doesn't fit into `lines` lines of this width is cut. */
  width: number
  align?: 'left' | 'right'
  lines?: number
  lineHeight?: number
}

/** In characters. */
const MAX_LINE_LENGTH = 300

/** In characters. */
const MAX_TEXT_LENGTH = 4000

/**
 * Takes the place of characters that no font can show, until `removeUnprintable` has cleaned up the spaces around them.
 */
const PLACEHOLDER = '\uFFFC'

/**
 * PDFKit draws a text with a single font, which may lack some letters. This class draws a Greek word in an English
 * text, for example, with another font.
 */
export class Typesetter {
  readonly #document: PDFKit.PDFDocument
  /** The font file by face and character; undefined if no file has the character. */
  readonly #fonts = new Map<string, string | undefined>()

  constructor(document: PDFKit.PDFDocument) {
    this.#document = document
  }

  /** Returns the number of lines drawn. */
  write(text: string, style: TextStyle, { x, y, width, align, lines = 1, lineHeight = 0 }: TextBox): number {
    const wrappedLines = this.#wrap(this.removeUnprintable(text, style), style, width, lines)
    wrappedLines.forEach((line, index) => {
      let left = align === 'right' ? x + width - this.widthOf(line, style) : x
      for (const run of this.#runs(line, style)) {
        this.#setFont(run.font, style)
          .fillColor(style.color)
          .text(run.text, left, y + index * lineHeight, { lineBreak: false, baseline: 'alphabetic' })
        left += this.#document.widthOfString(run.text)
      }
    })
    return wrappedLines.length
  }

  /** Keeps at least half the font size, even if the text then doesn't fit on one line. */
  shrinkToFit(text: string, style: TextStyle, width: number): TextStyle {
    const size = (style.size * width) / this.widthOf(this.removeUnprintable(text, style), style)
    return { ...style, size: Math.min(style.size, Math.max(style.size / 2, size)) }
  }

  widthOf(text: string, style: TextStyle): number {
    return this.#runs(text, style).reduce(
      (width, run) => width + this.#setFont(run.font, style).widthOfString(run.text),
      0,
    )
  }

  removeUnprintable(text: string, { face }: TextStyle): string {
    const printable = Array.from(text.slice(0, MAX_TEXT_LENGTH).normalize('NFC'), (character) => {
      if (/\s/.test(character)) return ' '
      if (this.#fontFor(character, face)) return character
      // Captions often imitate bold or italic text with mathematical letters. NFKC turns these into plain letters.
      const plain = character.normalize('NFKC')
      return Array.from(plain).every((letter) => this.#fontFor(letter, face)) ? plain : PLACEHOLDER
    }).join('')
    return printable
      .replace(new RegExp(`[${PLACEHOLDER} ]+`, 'g'), (gap) =>
        gap.includes(PLACEHOLDER) ? PLACEHOLDER : ' ',
      )
      .replace(new RegExp(`${PLACEHOLDER}(?=[.,!?:;)…]|$)`, 'g'), '')
      .replaceAll(PLACEHOLDER, ' ')
      .trim()
  }

  #wrap(text: string, style: TextStyle, width: number, lines: number): string[] {
    const done: string[] = []
    let rest = text
    while (rest) {
      const fitting = this.#lengthThatFits(rest, style, width)
      if (fitting === rest.length) return [...done, rest]
      if (done.length === lines - 1) {
        const short = this.#lengthThatFits(rest, style, width - this.widthOf('…', style))
        return [...done, `${rest.slice(0, short).trimEnd()}…`]
      }
      // A word longer than the line is broken anywhere.
      const end = rest.lastIndexOf(' ', fitting)
      const length = end > 0 ? end : fitting
      done.push(rest.slice(0, length))
      rest = rest.slice(length).trimStart()
    }
    return done
  }

  /** Measures whole pieces of text: because of kerning, the widths of single letters don't add up. */
  #lengthThatFits(text: string, style: TextStyle, width: number): number {
    let [fits, tooLong] = [0, Math.min(text.length, MAX_LINE_LENGTH) + 1]
    while (tooLong - fits > 1) {
      const middle = Math.floor((fits + tooLong) / 2)
      if (this.widthOf(text.slice(0, middle), style) <= width + 0.01) fits = middle
      else tooLong = middle
    }
    return fits
  }

  #runs(text: string, { face }: TextStyle): { font: string; text: string }[] {
    const runs: { font: string; text: string }[] = []
    for (const character of text) {
      const font = this.#fontFor(character, face) ?? (FACES[face][0] as string)
      const last = runs.at(-1)
      if (last?.font === font) last.text += character
      else runs.push({ font, text: character })
    }
    return runs
  }

  #fontFor(character: string, face: TextStyle['face']): string | undefined {
    const key = face + character
    if (!this.#fonts.has(key)) {
      this.#fonts.set(
        key,
        FACES[face].find((font) => this.#hasGlyph(font, character)),
      )
    }
    return this.#fonts.get(key)
  }

  #hasGlyph(font: string, character: string): boolean {
    // PDFKit has no public way to ask whether a font has a character.
    const { _font } = this.#document.font(font) as unknown as {
      _font: { font: { hasGlyphForCodePoint(code: number): boolean } }
    }
    return _font.font.hasGlyphForCodePoint(character.codePointAt(0) ?? 0)
  }

  #setFont(font: string, { size }: TextStyle): PDFKit.PDFDocument {
    return this.#document.font(font).fontSize(size)
  }
}

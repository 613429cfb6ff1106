import {
  isTagRun,
  type MailParagraph,
  type MailRun,
  type TextRun,
} from '../../../../shared/mail/document/mailDocument.ts'

const FIRST_CODE_POINT = 0xf0000
/** Private-use characters of Unicode, which people hardly ever type. */
const PLACEHOLDER = /[\u{f0000}-\u{ffffd}]/gu

/**
 * Parts of a plain text that a rewrite must not change: gaps to fill in, such as "[date]", and line breaks that would
 * look like a new paragraph. Also typed characters that `Placeholders` would mistake for its own.
 */
const UNBREAKABLE = /\[[^[\]]*\]|\n{2,}|[\u{f0000}-\u{ffffd}]/gu

/**
 * Lets functions that rewrite plain text work on rich text: a single character stands for each part that must not
 * break.
 */
export class Placeholders<Piece> {
  readonly #pieces: Piece[] = []

  add(piece: Piece): string {
    return String.fromCodePoint(FIRST_CODE_POINT + this.#pieces.push(piece) - 1)
  }

  #pieceOf = (sign: string): Piece | undefined => this.#pieces[(sign.codePointAt(0) ?? 0) - FIRST_CODE_POINT]

  hasPiece = (text: string, isMatch: (piece: Piece) => boolean): boolean =>
    (text.match(PLACEHOLDER) ?? []).some((sign) => {
      const piece = this.#pieceOf(sign)
      return piece !== undefined && isMatch(piece)
    })

  split<Part>(text: string, mapText: (words: string) => Part, mapPiece: (piece: Piece) => Part): Part[] {
    const parts: Part[] = []
    let end = 0
    for (const { 0: sign, index } of text.matchAll(PLACEHOLDER)) {
      const piece = this.#pieceOf(sign)
      if (index > end) parts.push(mapText(text.slice(end, index)))
      if (piece !== undefined) parts.push(mapPiece(piece))
      end = index + sign.length
    }
    if (end < text.length) parts.push(mapText(text.slice(end)))
    return parts
  }
}

const isPlain = (run: MailRun): run is TextRun => !isTagRun(run) && !run.b && !run.i && !run.href

/** `whole`: a list or an empty paragraph, which stays unchanged. */
type ParagraphPiece = MailRun | { whole: MailParagraph }

export class PlainParagraphs {
  readonly #pieces = new Placeholders<ParagraphPiece>()
  readonly text: string

  constructor(paragraphs: MailParagraph[]) {
    this.text = paragraphs
      .map((paragraph) =>
        Array.isArray(paragraph) && paragraph.length > 0
          ? paragraph.map((run) => this.#textOf(run)).join('')
          : this.#pieces.add({ whole: paragraph }),
      )
      .join('\n\n')
  }

  #textOf(run: MailRun): string {
    return isPlain(run) ? run.t.replace(UNBREAKABLE, (t) => this.#pieces.add({ t })) : this.#pieces.add(run)
  }

  /** Whether a text contains a link, a merge tag, a list or an empty paragraph, which a rewrite must not remove. */
  hasRichContent = (text: string): boolean =>
    this.#pieces.hasPiece(text, (piece) => 'whole' in piece || isTagRun(piece) || !!piece.href)

  toParagraphs = (text: string): MailParagraph[] =>
    text.split('\n\n').flatMap((part) => {
      const paragraphs: MailParagraph[] = []
      let current: MailRun[] | undefined
      for (const piece of this.#pieces.split<ParagraphPiece>(
        part,
        (t) => ({ t }),
        (original) => original,
      )) {
        if ('whole' in piece) {
          paragraphs.push(piece.whole)
          current = undefined
          continue
        }
        if (!current) {
          current = []
          paragraphs.push(current)
        }
        const last = current.at(-1)
        if (last && isPlain(last) && isPlain(piece)) current[current.length - 1] = { t: last.t + piece.t }
        else current.push(piece)
      }
      return paragraphs
    })
}

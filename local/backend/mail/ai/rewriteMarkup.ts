import type { MainLanguage } from '../../../../shared/locales.ts'
import type { HouseStyle } from '../../brand/houseStyle.ts'
import { clearerText, shorterLetter, WARM_CLOSING, withClosing } from './letterText.ts'
import { WholePieces } from './wholePieces.ts'

/** Markup that a rewrite must not break: bold, italic, links, merge tags and [details] in brackets. */
const MARKED = new RegExp(
  [
    String.raw`\[[^[\]]*\](?:\((?:(?!\]\()[^)\s])+\))?`,
    String.raw`\*\*[^*]+\*\*`,
    String.raw`(?<![a-zA-Z0-9])_[^_\n]+_(?![a-zA-Z0-9])`,
    String.raw`\{\{[^{}]*\}\}`,
    String.raw`[\u{f0000}-\u{ffffd}]`,
  ].join('|'),
  'gu',
)
const MORE_THAN_WORDS = /\]\(|^\{\{/

const ITEM = /^\s*(?:[-*]|\d+[.)])\s/m

export type Manner = 'shorter' | 'clearer' | 'friendlier'

/** The kind of rewrite that an instruction asks for. Undefined if the rules cannot do it. */
export function mannerOf(instruction: string): Manner | undefined {
  if (/short|brief|kort/i.test(instruction)) return 'shorter'
  if (/clear|tydlig/i.test(instruction)) return 'clearer'
  return /friendl|warm|vänlig|varm/i.test(instruction) ? 'friendlier' : undefined
}

/**
 * Rewrites a text in the markup of `parseMailText`. Returns the same text if the rules have nothing to change. Without
 * `lang`, nothing is added to it.
 */
export function rewriteMarkup(
  markup: string,
  manner: Manner,
  lang: MainLanguage | undefined,
  style: HouseStyle,
): string {
  const pieces = new WholePieces<string>()
  const text = markup.replace(MARKED, (piece) => pieces.keep(piece))
  const mustStay = (part: string) =>
    ITEM.test(part) || pieces.has(part, (piece) => MORE_THAN_WORDS.test(piece))
  const [closing = ''] = lang ? style.text(WARM_CLOSING[lang]).split('\n\n') : []
  const rewritten = {
    shorter: () => shorterLetter(text, mustStay),
    clearer: () => clearerText(text),
    friendlier: () => (closing ? withClosing(text, closing) : text),
  }[manner]()
  const same = (part: string) => part
  return pieces.split(rewritten, same, same).join('')
}

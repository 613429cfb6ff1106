import type { MainLanguage } from '../../../../shared/locales.ts'
import type { HouseStyle } from '../../brand/loadHouseStyle.ts'
import { addClosing, FRIENDLY_CLOSING, shortenLetter, splitLongParagraphs } from './letterText.ts'
import { Placeholders } from './placeholders.ts'

/**
 * Markup that a rewrite must not break: bold, italic, links, merge tags and [details] in brackets. Also private-use
 * characters, which `Placeholders` would mistake for its own.
 */
const PROTECTED_MARKUP = new RegExp(
  [
    String.raw`\[[^[\]]*\](?:\((?:(?!\]\()[^)\s])+\))?`,
    String.raw`\*\*[^*]+\*\*`,
    String.raw`(?<![a-zA-Z0-9])_[^_\n]+_(?![a-zA-Z0-9])`,
    String.raw`\{\{[^{}]*\}\}`,
    String.raw`[\u{f0000}-\u{ffffd}]`,
  ].join('|'),
  'gu',
)
const LINK_OR_MERGE_TAG = /\]\(|^\{\{/

const LIST_ITEM = /^\s*(?:[-*]|\d+[.)])\s/m

export type RewriteStyle = 'shorter' | 'clearer' | 'friendlier'

export function parseRewriteStyle(instruction: string): RewriteStyle | undefined {
  if (/short|brief|kort/i.test(instruction)) return 'shorter'
  if (/clear|tydlig/i.test(instruction)) return 'clearer'
  return /friendl|warm|vänlig|varm/i.test(instruction) ? 'friendlier' : undefined
}

/** Rewrites by simple rules instead of an AI model. Returns the same text if they change nothing. */
export function rewriteMarkup(
  markup: string,
  rewriteStyle: RewriteStyle,
  lang: MainLanguage | undefined,
  style: HouseStyle,
): string {
  const pieces = new Placeholders<string>()
  const text = markup.replace(PROTECTED_MARKUP, (piece) => pieces.add(piece))
  const mustStay = (part: string) =>
    LIST_ITEM.test(part) || pieces.hasPiece(part, (piece) => LINK_OR_MERGE_TAG.test(piece))
  const [closing = ''] = lang ? style.applyRules(FRIENDLY_CLOSING[lang]).split('\n\n') : []
  const rewritten = {
    shorter: () => shortenLetter(text, mustStay),
    clearer: () => splitLongParagraphs(text),
    friendlier: () => (closing ? addClosing(text, closing) : text),
  }[rewriteStyle]()
  const keepPart = (part: string) => part
  return pieces.split(rewritten, keepPart, keepPart).join('')
}

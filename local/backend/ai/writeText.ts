import type { Locale } from '../../../shared/locales.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { ADDED_SENTENCES } from './addedSentences.ts'
import type { WritingRequest } from './parseWritingRequest.ts'
import { addWords, toSentence } from './rewriteText.ts'
import { applyTextChange, SHORTER, STYLES, type TextChange } from './textCommands.ts'

const THANKS = /(?<!\p{L})(thank|tack)/iu

/** "A thank-you post to our guests" and "thank our guests" both become "Thank you to our guests". */
function addThanks(words: string, order: string): string {
  const [, thanks = ''] = THANKS.exec(order) ?? []
  if (!thanks) return words
  const [thankYou, to] = /^tack/i.test(thanks) ? ['Tack', 'till'] : ['Thank you', 'to']
  return [thankYou, ...(/^(?:to|for|till|för) /i.test(words) ? [] : [to]), words].join(' ')
}

/** Writes a text from the member's own words, in the style that the request asks for. */
export function writeText(
  { words, isSubject, order, wishes }: WritingRequest<TextChange>,
  requestLang: Locale,
): string {
  const text = toSentence(addThanks(words, order))
  const lang = detectTextLanguage(text) ?? requestLang
  const { askUs, seeYou } = ADDED_SENTENCES[lang]
  const closed = text.endsWith('?') ? text : addWords(text, isSubject ? askUs : seeYou)
  const styles = STYLES.filter((style) => hasStyle(order, style)).map(({ rewrite }) => ({ rewrite }))
  return [...styles, ...wishes]
    .filter(({ rewrite }) => !(isSubject && rewrite === SHORTER.rewrite))
    .reduce((changed, change) => applyTextChange(changed, change, lang) ?? changed, closed)
}

const hasStyle = (order: string, { plain, more }: (typeof STYLES)[number]): boolean =>
  new RegExp(`(?<!\\p{L})(?:${plain}|${more})(?!\\p{L})`, 'iu').test(order)

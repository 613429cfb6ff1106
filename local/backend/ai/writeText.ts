import type { Locale } from '../../../shared/locales.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { ADDED_SENTENCES } from './addedSentences.ts'
import type { WritingRequest } from './parseWritingRequest.ts'
import { addWords, toSentence } from './rewriteText.ts'
import { applyTextChange, STYLES, type TextChange } from './textCommands.ts'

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
  {
    words,
    isSubject,
    order,
    wishes,
  }: Pick<WritingRequest<TextChange>, 'words' | 'isSubject' | 'order' | 'wishes'>,
  requestLang: Locale,
): string {
  const text = toSentence(addThanks(words, order))
  const lang = detectTextLanguage(text) ?? requestLang
  const { askUs, seeYou } = ADDED_SENTENCES[lang]
  const closed = text.endsWith('?') ? text : addWords(text, isSubject ? askUs : seeYou)
  const styled = STYLES.filter((style) => hasStyle(order, style)).reduce(
    (changed, { rewrite }) => rewrite(changed, lang, '') ?? changed,
    closed,
  )
  return wishes.reduce((changed, wish) => applyTextChange(changed, wish, lang) ?? changed, styled)
}

const hasStyle = (order: string, { plain, more }: (typeof STYLES)[number]): boolean =>
  new RegExp(`(?<!\\p{L})(?:${plain}|${more})(?!\\p{L})`, 'iu').test(order)

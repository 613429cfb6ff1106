/*
 * Turns a few words from a member into the text of a post, in English or Swedish. A topic or a
 * common question is set in a fixed frame, and the frame for a question leaves a placeholder for
 * the answer. A later message can fill such placeholders, either with an answer or with a price
 * and a date.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLACEHOLDERS } from '../../../../shared/posts/placeholders.ts'
import { capitalize } from '../../capitalize.ts'
import { removeFinalPunctuation } from '../week/weekTexts.ts'
import { DAY } from './parseTime.ts'

interface Texts {
  closing: string
  commonQuestion(words: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    closing: 'Is there anything you would like to know? Write to us here.',
    commonQuestion: (words) => `Many of you have asked this lately: ${words}\n\n${PLACEHOLDERS.en.answer}`,
  },
  sv: {
    closing: 'Undrar du något? Skriv till oss här.',
    commonQuestion: (words) =>
      `Många av er har frågat om det här på sistone: ${words}\n\n${PLACEHOLDERS.sv.answer}`,
  },
}

const FINAL_PUNCTUATION = /[.!?…:)]$|\p{Extended_Pictographic}\u{fe0f}?$/u

export function toSentence(words: string): string {
  const capitalized = capitalize(words.trim())
  return FINAL_PUNCTUATION.test(capitalized) ? capitalized : `${capitalized}.`
}

export function buildPostAbout(topic: string, lang: MainLanguage): string {
  return `${capitalize(removeFinalPunctuation(topic))}\n\n${TEXTS[lang].closing}`
}

export function buildAnswerPost(words: string, lang: MainLanguage): string {
  const { commonQuestion, closing } = TEXTS[lang]
  return `${commonQuestion(toSentence(words))}\n\n${closing}`
}

/**
 * A string with doubled backslashes, because it is built into the larger pattern below. It matches
 * "£5", "20 % off" and "2 for 1".
 */
const PRICE =
  '(?:[£€$] ?\\d[\\d.,]*|\\d[\\d.,]* ?(?:%|procent|percent|kr|kronor|:-|sek|euros?|pounds|dollars)|' +
  '\\d (?:for|för) \\d|half price|halva priset)(?: (?:off|discount|rabatt))?'

/** Matches a text that is only a price, a date or both, such as "20 % off until Friday". */
const PRICE_AND_DATE = new RegExp(
  `^(?<price>${PRICE})?(?:(?:^|,? )(?:(?:until|till|to|till och med) )?(?:(?:on|på) )?(?<date>${DAY}))?\\W*$`,
  'iu',
)

/**
 * Replaces placeholders such as "[date]" with the price and the date in `words`. If `words` contains anything else, or
 * `text` lacks a placeholder for one of them, returns `text` unchanged.
 */
export function fillPriceAndDate(text: string, words: string): string {
  let filled = text
  for (const [name, value] of Object.entries(PRICE_AND_DATE.exec(words)?.groups ?? {})) {
    if (!value) continue
    const placeholder = [PLACEHOLDERS.en, PLACEHOLDERS.sv]
      .map((placeholders) => placeholders[name as 'price' | 'date'])
      .find((one) => text.includes(one))
    // Returns `text` and not `filled`, so a price that was already put in is dropped if the date
    // has no place.
    if (!placeholder) return text
    // The replacement is a function because `replace` gives `$` a special meaning in a replacement
    // string, and a price may contain one.
    filled = filled.replace(placeholder, () => (name === 'price' ? capitalize(value) : value))
  }
  return filled
}

export const fillAnswer = (text: string, words: string): string =>
  text
    .replace(PLACEHOLDERS.en.answer, () => toSentence(words))
    .replace(PLACEHOLDERS.sv.answer, () => toSentence(words))

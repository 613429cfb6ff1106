import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLACEHOLDERS } from '../../../../shared/posts/placeholders.ts'
import { capitalize } from '../../capitalize.ts'
import { removeFinalPunctuation } from '../week/weekTexts.ts'
import { DAY } from './parseTime.ts'

interface Texts {
  closing: string
  asked(words: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    closing: 'Is there anything you would like to know? Write to us here.',
    asked: (words) => `Many of you have asked this lately: ${words}\n\n${PLACEHOLDERS.en.answer}`,
  },
  sv: {
    closing: 'Undrar du något? Skriv till oss här.',
    asked: (words) => `Många av er har frågat om det här på sistone: ${words}\n\n${PLACEHOLDERS.sv.answer}`,
  },
}

const ENDS = /[.!?…:)]$|\p{Extended_Pictographic}\u{fe0f}?$/u

/** Adds a capital and a full stop where they are missing. */
export function toSentence(words: string): string {
  const begun = capitalize(words.trim())
  return ENDS.test(begun) ? begun : `${begun}.`
}

/** A post about a topic that is only a name. Its second sentence is true for any business. */
export function buildPostAbout(topic: string, lang: MainLanguage): string {
  return `${capitalize(removeFinalPunctuation(topic))}\n\n${TEXTS[lang].closing}`
}

/** A post that answers a common question. The answer is a gap, which a member fills in. */
export function buildAnswerPost(words: string, lang: MainLanguage): string {
  const { asked, closing } = TEXTS[lang]
  return `${asked(toSentence(words))}\n\n${closing}`
}

const SUM =
  '(?:[£€$] ?\\d[\\d.,]*|\\d[\\d.,]* ?(?:%|procent|percent|kr|kronor|:-|sek|euros?|pounds|dollars)|' +
  '\\d (?:for|för) \\d|half price|halva priset)(?: (?:off|discount|rabatt))?'

/** Matches a text that is only a price, a date or both, such as "20 % off until Friday". */
const FACTS = new RegExp(
  `^(?<price>${SUM})?(?:(?:^|,? )(?:(?:until|till|to|till och med) )?(?:(?:on|på) )?(?<date>${DAY}))?\\W*$`,
  'iu',
)

/** Fills the gaps for price and date. Returns the text unchanged if `words` is anything else. */
export function fillFacts(text: string, words: string): string {
  let filled = text
  for (const [fact, said] of Object.entries(FACTS.exec(words)?.groups ?? {})) {
    if (!said) continue
    const gap = [PLACEHOLDERS.en, PLACEHOLDERS.sv]
      .map((gaps) => gaps[fact as 'price' | 'date'])
      .find((one) => text.includes(one))
    if (!gap) return text
    filled = filled.replace(gap, () => (fact === 'price' ? capitalize(said) : said))
  }
  return filled
}

/** Fills the gap for the answer to a question. */
export const fillAnswer = (text: string, words: string): string =>
  text
    .replace(PLACEHOLDERS.en.answer, () => toSentence(words))
    .replace(PLACEHOLDERS.sv.answer, () => toSentence(words))

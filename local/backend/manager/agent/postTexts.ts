import type { MainLanguage } from '../../../../shared/locales.ts'
import { GAPS } from '../../../../shared/posts/gaps.ts'
import { capital } from '../../capital.ts'
import { withoutStop } from '../week/weekTexts.ts'
import { DAY } from './timeSaid.ts'

interface Texts {
  closing: string
  asked(words: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    closing: 'Is there anything you would like to know? Write to us here.',
    asked: (words) => `Many of you have asked this lately: ${words}\n\n${GAPS.en.answer}`,
  },
  sv: {
    closing: 'Undrar du något? Skriv till oss här.',
    asked: (words) => `Många av er har frågat om det här på sistone: ${words}\n\n${GAPS.sv.answer}`,
  },
}

const ENDS = /[.!?…:)]$|\p{Extended_Pictographic}\u{fe0f}?$/u

/** Somebody's own words as a sentence. */
export function sentence(words: string): string {
  const begun = capital(words.trim())
  return ENDS.test(begun) ? begun : `${begun}.`
}

/** A post about something that the agent knows only by name, with nothing in it that might be untrue. */
export function postAbout(topic: string, lang: MainLanguage): string {
  return `${capital(withoutStop(topic))}\n\n${TEXTS[lang].closing}`
}

/** A post for everybody who asked the same. Nobody but the business knows the answer. */
export function postAnswering(words: string, lang: MainLanguage): string {
  const { asked, closing } = TEXTS[lang]
  return `${asked(sentence(words))}\n\n${closing}`
}

const SUM =
  '(?:[£€$] ?\\d[\\d.,]*|\\d[\\d.,]* ?(?:%|procent|percent|kr|kronor|:-|sek|euros?|pounds|dollars)|' +
  '\\d (?:for|för) \\d|half price|halva priset)(?: (?:off|discount|rabatt))?'

/** "20 % off until Friday": a price, a date or both, and nothing else. */
const FACTS = new RegExp(
  `^(?<price>${SUM})?(?:(?:^|,? )(?:(?:until|till|to|till och med) )?(?:(?:on|på) )?(?<date>${DAY}))?\\W*$`,
  'iu',
)

/** The text with the price or the date that it misses; the same text where the words are anything else. */
export function withFacts(text: string, words: string): string {
  let filled = text
  for (const [fact, said] of Object.entries(FACTS.exec(words)?.groups ?? {})) {
    if (!said) continue
    const gap = [GAPS.en, GAPS.sv]
      .map((gaps) => gaps[fact as 'price' | 'date'])
      .find((one) => text.includes(one))
    if (!gap) return text
    filled = filled.replace(gap, () => (fact === 'price' ? capital(said) : said))
  }
  return filled
}

/** The text with the answer that only its person knows. */
export const withAnswer = (text: string, words: string): string =>
  text.replace(GAPS.en.answer, () => sentence(words)).replace(GAPS.sv.answer, () => sentence(words))

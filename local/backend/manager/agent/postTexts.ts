import { GAPS, openGaps } from '../../../../shared/posts/gaps.ts'
import type { Language } from '../../../language.ts'
import { capital } from '../../capital.ts'
import { withoutStop } from '../week/weekTexts.ts'

interface Texts {
  closing: string
  asked(words: string): string
}

const TEXTS: Record<Language, Texts> = {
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

/** A post about something that the agent knows only by name: the rest is a gap for its person. */
export function postAbout(topic: string, lang: Language): string {
  return [capital(withoutStop(topic)), GAPS[lang].news, TEXTS[lang].closing].join('\n\n')
}

/** A post for everybody who asked the same. Nobody but the business knows the answer. */
export function postAnswering(words: string, lang: Language): string {
  const { asked, closing } = TEXTS[lang]
  return `${asked(sentence(words))}\n\n${closing}`
}

/** The same text with its first gap filled in. */
export function fillGap(text: string, words: string): string {
  const [gap] = openGaps(text)
  return gap ? text.replace(gap, () => sentence(words)) : text
}

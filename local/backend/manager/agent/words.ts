import { cutText } from '../../../../shared/cutText.ts'
import type { Language } from '../../../language.ts'
import { capital } from '../../capital.ts'
import { withoutStop } from '../week/weekTexts.ts'
import type { Task } from './task.ts'

interface Texts {
  quoted(text: string): string
  closing: string
  gap: string
  asked(words: string): string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    quoted: (text) => `"${text}"`,
    closing: 'Is there anything you would like to know? Write to us here.',
    gap: '[what people should know about it]',
    asked: (words) => `Many of you have asked about this lately: ${words}.\n\n[the answer]`,
  },
  sv: {
    quoted: (text) => `”${text}”`,
    closing: 'Undrar du något? Skriv till oss här.',
    gap: '[det som folk behöver veta om det]',
    asked: (words) => `Många av er har frågat om det här på sistone: ${words}.\n\n[svaret]`,
  },
}

export const quoted = ({ lang }: Pick<Task, 'lang'>, text: string): string => TEXTS[lang].quoted(text)

const ENDS = /[.!?…:)]$|\p{Extended_Pictographic}\u{fe0f}?$/u

/** Somebody's own words as a sentence. */
export function sentence(words: string): string {
  const begun = capital(words.trim())
  return ENDS.test(begun) ? begun : `${begun}.`
}

/** Longer ones nobody would take for a gap. */
const GAP_MAX = 36

/** A post about something that the agent knows only by name: the rest is a gap for its person. */
export function postAbout(topic: string, lang: Language): string {
  const { gap, closing } = TEXTS[lang]
  const subject = withoutStop(topic)
  const isQuestion = /^(?:what|how|why|when|where|who|vad|hur|varför|när|var|vem|vilka)\s/i.test(subject)
  const paragraphs = isQuestion ? [`[${cutText(subject, GAP_MAX)}]`] : [capital(subject), gap]
  return [...paragraphs, closing].join('\n\n')
}

/** A post for everybody who asked the same. Nobody but the business knows the answer. */
export function postAnswering(words: string, lang: Language): string {
  const { asked, closing } = TEXTS[lang]
  return `${asked(words)}\n\n${closing}`
}

/** The same text with its first gap filled in. */
export const fillGap = (text: string, words: string): string =>
  text.replace(/\[[^[\]\n]+\](?!\()/, () => sentence(words))

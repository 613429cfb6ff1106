import { cutText } from '../../../../shared/cutText.ts'
import type { Language } from '../../../language.ts'
import type { Task } from './task.ts'
import { capital } from './timeTold.ts'

const CLOSING: Record<Language, string> = {
  en: 'Is there anything you would like to know? Write to us here.',
  sv: 'Undrar du något? Skriv till oss här.',
}

/** How a note to oneself begins: "Show how we do balayage", "Berätta om den nya sängen". */
const NOTE =
  /^(?:show|tell|write|post|film|visa|berätta|skriv|filma|tipsa)\s+(?:people\s+)?(?:about\s+|that\s+|om\s+|att\s+)*/iu

const ENDS = /[.!?…:)]$|\p{Extended_Pictographic}\u{fe0f}?$/u

export function sentence(text: string): string {
  const begun = capital(text.trim())
  return ENDS.test(begun) ? begun : `${begun}.`
}

/** A post from what somebody has said or noted, in their own words: nothing is invented. */
export function postFrom(said: string, lang: Language): string {
  const [first = '', ...rest] = said.trim().replace(NOTE, '').split('\n')
  const text = [sentence(first), ...rest].join('\n')
  return /\?\s*$/.test(text) ? text : `${text}\n\n${CLOSING[lang]}`
}

const GAPS: Record<Language, string> = {
  en: '[what people should know about it]',
  sv: '[det som folk behöver veta om det]',
}

/** Longer ones nobody would take for a gap. */
const GAP_MAX = 36

/** A post about something that the agent knows only by name: the rest is a gap for its person. */
export function postAbout(topic: string, lang: Language): string {
  const subject = topic.trim().replace(/[.!?\s]+$/, '')
  const isQuestion = /^(?:what|how|why|when|where|who|vad|hur|varför|när|var|vem|vilka)\s/i.test(subject)
  const paragraphs = isQuestion ? [`[${cutText(subject, GAP_MAX)}]`] : [capital(subject), GAPS[lang]]
  return [...paragraphs, CLOSING[lang]].join('\n\n')
}

/** The same text with its first gap filled in. */
export const fillGap = (text: string, words: string): string =>
  text.replace(/\[[^[\]\n]+\](?!\()/, () => sentence(words))

const ASKED: Record<Language, (words: string) => string> = {
  en: (words) => `Many of you have asked about this lately: ${words}.\n\n[the answer]`,
  sv: (words) => `Många av er har frågat om det här på sistone: ${words}.\n\n[svaret]`,
}

/** A post for everybody who asked the same. Nobody but the business knows the answer. */
export const postAnswering = (words: string, lang: Language): string =>
  `${ASKED[lang](words)}\n\n${CLOSING[lang]}`

/** Questions that any such business can ask: they claim nothing that could be untrue. */
const QUESTIONS: Record<Language, Record<string, string[]>> = {
  en: {
    salon: [
      'A new cut or a new colour: which one are you longing for?\n\nTell us in a comment.',
      'What is your best trick for hair that has to last all day?\n\nShare it in a comment.',
    ],
    gym: [
      'Morning or evening: when do you like to train?\n\nTell us in a comment.',
      'Which song gets you through the last minute?\n\nWe are collecting them in the comments.',
    ],
    restaurant: [
      'Sweet or salty: what goes best with your coffee?\n\nTell us in a comment.',
      'Which dish would you like to see on the menu again?\n\nTell us in a comment.',
    ],
    coach: [
      'What would you like more time for this week?\n\nTell me in a comment.',
      'What small habit has made the biggest difference for you?\n\nShare it in a comment.',
    ],
    other: [
      'What have you always wondered about what we do?\n\nAsk in a comment, and we will answer.',
      'How did you first find us?\n\nTell us in a comment, we are curious.',
    ],
  },
  sv: {
    salon: [
      'Ny frisyr eller ny färg: vad längtar du mest efter?\n\nBerätta i en kommentar.',
      'Vad är ditt bästa knep för ett hår som ska hålla hela dagen?\n\nDela med dig i en kommentar.',
    ],
    gym: [
      'Morgon eller kväll: när tränar du helst?\n\nBerätta i en kommentar.',
      'Vilken låt tar dig igenom sista minuten?\n\nVi samlar dem i kommentarerna.',
    ],
    restaurant: [
      'Sött eller salt: vad är godast till kaffet?\n\nBerätta i en kommentar.',
      'Vilken rätt vill du se på menyn igen?\n\nBerätta i en kommentar.',
    ],
    coach: [
      'Vad skulle du vilja ha mer tid till i veckan?\n\nBerätta i en kommentar.',
      'Vilken liten vana har gjort störst skillnad för dig?\n\nDela med dig i en kommentar.',
    ],
    other: [
      'Vad har du alltid undrat över det vi gör?\n\nFråga i en kommentar, så svarar vi.',
      'Hur hittade du till oss första gången?\n\nBerätta i en kommentar, vi är nyfikna.',
    ],
  },
}

/** A post for a business without an idea, one that it has not asked before if there is any. */
export function questionFor(lang: Language, industry: string | undefined, isUsed: (text: string) => boolean) {
  const questions = QUESTIONS[lang]
  const all = [...(questions[industry ?? ''] ?? []), ...(questions.other ?? [])]
  return all.find((text) => !isUsed(text)) ?? (all[0] as string)
}

const QUOTES: Record<Language, (text: string) => string> = {
  en: (text) => `"${text}"`,
  sv: (text) => `”${text}”`,
}

export const quoted = ({ lang }: Pick<Task, 'lang'>, text: string): string => QUOTES[lang](text)

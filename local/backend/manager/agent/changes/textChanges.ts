import type { Language } from '../../../../language.ts'
import { languageSpoken, mostHeard, type Phrases } from '../understanding.ts'

/** A change to a text that rules can make. It gives the same text back where there is nothing to change. */
interface TextChange {
  says: Phrases
  make(text: string, lang: Language): string
}

const paragraphsOf = (text: string): string[] => text.split(/\n{2,}/)

/** The number of an item in a list ends no sentence. */
const sentencesOf = (text: string): string[] => text.split(/(?<=[^\d\s][.!?…])\s+/u)

/** Without its last third, paragraph by paragraph, or by sentences where there is only one. */
function shorter(text: string): string {
  const paragraphs = paragraphsOf(text)
  const [parts, between] = paragraphs.length > 1 ? [paragraphs, '\n\n'] : [sentencesOf(text), ' ']
  const kept = parts.slice(0, parts.length - Math.max(1, Math.floor(parts.length / 3))).join(between)
  return kept && !kept.endsWith(':') ? kept : text
}

const WARM: Record<Language, [opening: string, closing: string]> = {
  en: ['Hello everyone!', 'We look forward to seeing you.'],
  sv: ['Hej på er!', 'Vi längtar efter att få träffa er.'],
}

function warmer(text: string, lang: Language): string {
  const [opening, closing] = WARM[lang]
  const parts = paragraphsOf(text)
  return [parts[0] === opening ? '' : opening, ...parts, parts.at(-1) === closing ? '' : closing]
    .filter(Boolean)
    .join('\n\n')
}

const QUESTION: Record<Language, string> = { en: 'What do you think?', sv: 'Vad tycker du?' }

const withQuestion = (text: string, lang: Language): string =>
  /\?\s*$/.test(text) ? text : `${text}\n\n${QUESTION[lang]}`

const tidy = (text: string): string =>
  text
    .replace(/[^\S\n]{2,}/g, ' ')
    .replace(/ +$/gm, '')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

const withoutHashtags = (text: string): string =>
  tidy(text.replace(/(?<![\p{L}\p{N}&])#[\p{L}\p{N}_]+/gu, ''))

/** One emoji, or several that are joined into one. */
const EMOJI = /\p{Extended_Pictographic}(?:\u{fe0f}|\u{200d}|\p{Emoji_Modifier}|\p{Extended_Pictographic})*/gu

const withoutEmoji = (text: string): string => tidy(text.replace(EMOJI, ''))

function withoutQuestion(text: string): string {
  const rest = text.replace(/(?<=[.!?…\n])[^.!?…\n]+\?\s*$/u, '')
  return rest === text ? text : rest.trimEnd()
}

export const CHANGES: TextChange[] = [
  { says: { en: ['short*', 'too long'], sv: ['kort*', 'för lång*'] }, make: shorter },
  {
    says: { en: ['warm*', 'friend*', 'nicer', 'kinder'], sv: ['varm*', 'vänlig*', 'trevlig*', 'gladare'] },
    make: warmer,
  },
  { says: { en: ['question'], sv: ['fråga'] }, make: withQuestion },
  {
    says: { en: ['no question', 'without question', 'remove question'], sv: ['utan fråga', 'bort frågan'] },
    make: withoutQuestion,
  },
  {
    says: {
      en: ['no hashtag*', 'without hashtag*', 'remove hashtag*'],
      sv: ['inga hashtag*', 'utan hashtag*', 'bort hashtag*'],
    },
    make: withoutHashtags,
  },
  {
    says: {
      en: ['no emoji*', 'without emoji*', 'remove emoji*'],
      sv: ['inga emoji*', 'utan emoji*', 'bort emoji*'],
    },
    make: withoutEmoji,
  },
]

/** The text as one part of a request wants it; undefined when no rule understands it. What it adds is in the text's own language. */
export const textChange = (request: string, text: string, lang: Language): string | undefined =>
  mostHeard(CHANGES, request)?.make(text, languageSpoken(text, []) ?? lang)

import type { MainLanguage } from '../../../../../shared/locales.ts'
import { capitalize } from '../../../capitalize.ts'
import { toSentence } from '../postTexts.ts'

export const splitIntoParagraphs = (text: string): string[] => text.split(/\n{2,}/)

/**
 * Each sentence keeps the space before it and an emoji after it. The dot in "1. Coffee" or "kl. 18" doesn't end a
 * sentence.
 */
export const splitIntoSentences = (text: string): string[] =>
  text.split(
    /(?<!\s)(?=\s)(?![^\S\n]+\p{Extended_Pictographic})(?:(?<=[^\d\s][.!?…])(?<!(?<!\p{L})\p{L}{1,2}\.(?=\s+[\p{Ll}\d]))|(?<=(?:\p{L} |\d[:.–-])\d{1,4}\.)(?=\s+\p{Lu})|(?<=[.!?…][^\S\n]{0,2}\p{Extended_Pictographic}[^\p{L}\p{N}\p{Co}\n]{0,12}))/u,
  )

/** Removes about a third of the paragraphs, from the end. If there is only one paragraph, removes sentences instead. */
export function shorten(text: string, mustStay: (part: string) => boolean = () => false): string {
  const paragraphs = splitIntoParagraphs(text)
  const [parts, separator] = paragraphs.length > 1 ? [paragraphs, '\n\n'] : [splitIntoSentences(text), '']
  const removable = parts.flatMap((part, index) => (index > 0 && !mustStay(part) ? index : []))
  const removed = new Set(removable.slice(-Math.max(1, Math.floor(parts.length / 3))))
  const shorter = parts.filter((_, index) => !removed.has(index)).join(separator)
  // If the shorter text ends with a colon, the part that it announces is gone. So nothing is removed then.
  return shorter && !shorter.endsWith(':') ? shorter : text
}

const WARM_SENTENCES: Record<MainLanguage, [opening: string, closing: string]> = {
  en: ['Hello everyone!', 'We look forward to seeing you.'],
  sv: ['Hej på er!', 'Vi längtar efter att få träffa er.'],
}

export function addWarmSentences(text: string, lang: MainLanguage): string {
  const [opening, closing] = WARM_SENTENCES[lang]
  const parts = splitIntoParagraphs(text)
  return [parts[0] === opening ? '' : opening, ...parts, parts.at(-1) === closing ? '' : closing]
    .filter(Boolean)
    .join('\n\n')
}

const QUESTION: Record<MainLanguage, string> = { en: 'What do you think?', sv: 'Vad tycker du?' }

export const addQuestion = (text: string, lang: MainLanguage): string =>
  text.trimEnd().endsWith('?') ? text : `${text}\n\n${QUESTION[lang]}`

const tidySpaces = (text: string): string =>
  text
    .replace(/[^\S\n]{2,}/g, ' ')
    .replace(/ +$/gm, '')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

export const removeHashtags = (text: string): string =>
  tidySpaces(text.replace(/(?<![\p{L}\p{N}&])#[\p{L}\p{N}_]+/gu, ''))

const EMOJI = /\p{Extended_Pictographic}(?:\u{fe0f}|\u{200d}|\p{Emoji_Modifier}|\p{Extended_Pictographic})*/gu

export const removeEmoji = (text: string): string => tidySpaces(text.replace(EMOJI, ''))

export const prependSentence = (text: string, words: string): string => `${toSentence(words)}\n\n${text}`

export const appendSentence = (text: string, words: string): string => `${text}\n\n${toSentence(words)}`

const MAX_OLD_TEXT_LENGTH = 500

/** More characters than any platform accepts in a post. */
const MAX_TEXT_LENGTH = 70_000

export const TOO_LONG = Symbol('too long')

/**
 * Replaces whole words, in any letter case, but not within a merge tag such as {{first_name}}. Undefined if `old` is
 * empty, too long or not in the text. Returns `TOO_LONG` if the text would grow beyond `maxLength`, because repeated
 * replacements could make it grow exponentially.
 */
export function replaceText(
  text: string,
  replacement: string,
  old: string,
  maxLength = MAX_TEXT_LENGTH,
): string | typeof TOO_LONG | undefined {
  if (!old || old.length > MAX_OLD_TEXT_LENGTH) return undefined
  const literal = old.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const pattern = new RegExp(`(?<![\\p{L}\\p{N}])${literal}(?![\\p{L}\\p{N}])(?![^{}]{0,200}\\}\\})`, 'giu')
  const count = text.match(pattern)?.length ?? 0
  if (count === 0) return undefined
  const growth = count * (replacement.length - old.length)
  if (growth > 0 && text.length + growth > maxLength) return TOO_LONG
  return text.replace(pattern, (found) =>
    capitalize(found) === found ? capitalize(replacement) : replacement,
  )
}

import type { Locale } from '../../../shared/locales.ts'
import { capitalize } from '../capitalize.ts'
import { ADDED_SENTENCES } from './addedSentences.ts'
import { splitSentences } from './splitSentences.ts'

/** Every way in which the stand-in for an AI can rewrite a text. Each returns the same text if it changes nothing. */

const splitParagraphs = (text: string): string[] => text.split(/\n{2,}/)

const FINAL_PUNCTUATION = /[.!?…:)]$|#[\p{L}\p{N}_]+$|\p{Extended_Pictographic}\u{fe0f}?$/u

export function toSentence(words: string): string {
  const sentence = capitalize(words.trim())
  return !sentence || FINAL_PUNCTUATION.test(sentence) ? sentence : `${sentence}.`
}

/** The sentence as it stands in the text: the brand's rules may have removed its emoji or exclamation mark. */
const findSentence = (text: string, sentence: string): string | undefined =>
  [sentence, makeCalmer(sentence)].find((one) => text.includes(one))

const append = (text: string, sentence: string): string =>
  findSentence(text, sentence) ? text : `${text}\n\n${sentence}`

const prepend = (text: string, sentence: string): string =>
  findSentence(text, sentence) ? text : `${sentence}\n\n${text}`

export const addWords = (text: string, words: string): string => append(text, toSentence(words))

export const startWith = (text: string, words: string): string => prepend(text, toSentence(words))

const GREETING = /^(?:hi|hey|hello|dear|hej|hejsan|kära|hallo|liebe|bonjour|salut|¡?hola|olá|oi)(?!\p{L})/iu
export const isGreeting = (sentence: string): boolean => sentence.length < 30 && GREETING.test(sentence)

/** Links, gaps such as [date], merge tags such as {{first_name}}, lists, and numbers such as a price or a time. */
const MUST_STAY = /\p{L}\.\p{L}{2}|[[{\d]|^[-*•] /mu

const ENDINGS = Object.values(ADDED_SENTENCES).flatMap(({ seeYou, askUs, more }) => [seeYou, askUs, ...more])

/** Removes an ending that the rules have added. Without one, about a third of the paragraphs or sentences. */
export function shorten(text: string): string {
  const ending = ENDINGS.find((one) => text.includes(`\n\n${one}`))
  if (ending) return text.replace(`\n\n${ending}`, '')
  const sentences = splitSentences(text)
  const first = isGreeting(sentences[0] ?? '') ? 1 : 0
  for (const [parts, separator] of [
    [splitParagraphs(text), '\n\n'],
    [sentences, ''],
  ] as const) {
    const removable = parts.flatMap((part, index) => (index > first && !MUST_STAY.test(part) ? index : []))
    const removed = removable.slice(-Math.max(1, Math.floor(parts.length / 3)))
    const kept = parts.filter((_, index) => !removed.includes(index))
    if (removed.length > 0) return kept.join(separator).trimEnd()
  }
  return text
}

export function lengthen(text: string, lang: Locale): string {
  const sentence = ADDED_SENTENCES[lang].more.find((one) => !text.includes(one))
  return sentence ? append(text, sentence) : text
}

/** Says the last sentence in another way. */
export function rephrase(text: string, lang: Locale): string {
  const { seeYou, askUs, more } = ADDED_SENTENCES[lang]
  const endings = [seeYou, askUs, ...more]
  const index = endings.findIndex((ending) => findSentence(text, ending))
  const next = endings[(index + 1) % endings.length] ?? ''
  return index < 0 ? append(text, next) : text.replace(findSentence(text, endings[index] ?? '') ?? '', next)
}

export function makeWarmer(text: string, lang: Locale): string {
  const { greeting, warm } = ADDED_SENTENCES[lang]
  return append(GREETING.test(text) ? text : prepend(text, greeting), warm)
}

export const makePlayful = (text: string, lang: Locale): string => append(text, ADDED_SENTENCES[lang].playful)

export const makeCalmer = (text: string): string => removeExclamations(removeEmoji(text))

export const addQuestion = (text: string, lang: Locale): string =>
  text.endsWith('?') ? text : append(text, ADDED_SENTENCES[lang].question)

export const startWithQuestion = (text: string, lang: Locale): string =>
  prepend(text, ADDED_SENTENCES[lang].didYouKnow)

const tidySpaces = (text: string): string =>
  text
    .replace(/[^\S\n]{2,}/g, ' ')
    .replace(/(?<=\S) +(?=[.,!?…]|$)/gm, '')
    .replace(/\n{3,}/g, '\n\n')
    .trim()

const HASHTAG = /(?<![\p{L}\p{N}&])#[\p{L}\p{N}_]+/gu
const EMOJI = /\p{Extended_Pictographic}(?:\u{fe0f}|\u{200d}|\p{Emoji_Modifier}|\p{Extended_Pictographic})*/gu

const removeMatches = (text: string, pattern: RegExp): string => {
  const next = text.replace(pattern, '')
  return next === text ? text : tidySpaces(next)
}

const ADDED_WORDS = JSON.stringify(ADDED_SENTENCES).toLowerCase()
const MAX_LONGEST_WORDS = 3

/** The longest words of the text, without those that the rules have added. They make good hashtags. */
export const listLongestWords = (text: string): string[] =>
  [...new Set(text.toLowerCase().match(/\p{L}{4,}/gu))]
    .filter((word) => !ADDED_WORDS.includes(word))
    .sort((one, other) => other.length - one.length)
    .slice(0, MAX_LONGEST_WORDS)

export function addHashtags(text: string): string {
  const hashtags = listLongestWords(text).map((word) => `#${word}`)
  return text.match(HASHTAG) || hashtags.length === 0 ? text : append(text, hashtags.join(' '))
}

export const removeHashtags = (text: string): string => removeMatches(text, HASHTAG)

export const removeEmoji = (text: string): string => removeMatches(text, EMOJI)

export const addEmoji = (text: string): string => (text.endsWith('😊') ? text : `${text} 😊`)

export const removeExclamations = (text: string): string =>
  text.replace(/[?!]+/g, (signs) => (signs.includes('?') ? '?' : '.'))

export function removeQuestions(text: string): string {
  const sentences = splitSentences(text).filter((sentence) => !sentence.trimEnd().endsWith('?'))
  return sentences.join('').trimEnd() || text
}

export function removeSentence(text: string, which: 'first' | 'last'): string {
  const sentences = splitSentences(text)
  if (sentences.length < 2) return text
  return (which === 'first' ? sentences.slice(1) : sentences.slice(0, -1)).join('').trimEnd()
}

const BETWEEN_CLAUSES = /(,? (?:and|och|but|men) |, )/i

/** Removes the clauses that have the last of these words, and sentences that have nothing else. */
export function removeSentencesAbout(text: string, about: string): string | undefined {
  // "The bit about writing to us" is "Write to us here."
  const stems = about.toLowerCase().match(/(?<!\p{L})\p{L}{4}/gu) ?? [
    about.toLowerCase().split(' ').at(-1) ?? '',
  ]
  const stem = stems.findLast((one) => text.toLowerCase().includes(one))
  if (!stem) return undefined
  const isAbout = (part = '') => part.toLowerCase().includes(stem)
  const sentences = splitSentences(text)
  const kept = sentences.map((sentence, index) => {
    // "She starts on Monday" goes with "Our new stylist is Emma".
    const continues =
      /^(?:she|he|it|they|hon|han|den|det|de) /i.test(sentence) && isAbout(sentences[index - 1])
    if (!isAbout(sentence)) return continues ? '' : sentence
    const clauses = sentence.split(BETWEEN_CLAUSES)
    // The odd ones are what stood between the clauses.
    const rest = clauses.filter((_, at) => at % 2 === 0 && !isAbout(clauses[at]))
    return rest.length > 0 ? toSentence(rest.join(', ')) + /\s*$/.exec(sentence)?.[0] : ''
  })
  const next = kept.join('').trimEnd()
  return next && next !== text && !ENDINGS.includes(next) ? next : undefined
}

/** Of the quoted words, those that the text has are replaced by the one that it lacks, or removed. */
export function changeQuotes(text: string, request: string): string | undefined {
  const quotes = [...request.matchAll(/"([^"]+)"/g)].map(([, quote = '']) => quote.trim())
  const isInText = (quote: string) => text.toLowerCase().includes(quote.toLowerCase())
  const added = quotes.find((quote) => !isInText(quote)) ?? ''
  const changed = quotes
    .filter(isInText)
    .reduce((changing, quote) => replaceWords(changing, quote, added), text)
  return changed === text ? undefined : changed
}

/** Replaces whole words, in any letter case, but not within a merge tag such as {{first_name}}. */
export function replaceWords(text: string, old: string, words: string): string {
  const literal = old.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const pattern = new RegExp(`(?<![\\p{L}\\p{N}])${literal}(?![\\p{L}\\p{N}])(?![^{}]{0,200}\\}\\})`, 'giu')
  const next = text.replace(pattern, (found) => (capitalize(found) === found ? capitalize(words) : words))
  // Without a whole sentence, only its full stop is left.
  return words
    ? next
    : tidySpaces(next.replace(/^[\s.,:;!?]+/, '').replace(/(?<=[.!?])\s*[.!?](?=\s|$)/g, ''))
}

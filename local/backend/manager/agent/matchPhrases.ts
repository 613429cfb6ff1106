import type { MainLanguage } from '../../../../shared/locales.ts'
import { truncate } from '../../../../shared/truncate.ts'
import { SAMPLE_LENGTH } from '../../../detectTextLanguage.ts'

/** `findBestMatch` looks for the words of a phrase anywhere in the text, in any order. "*" stands for any ending. */
export type Phrases = Record<MainLanguage, string[]>

const POLITE =
  'please|hi|hey|hello|ruvo|and|now|can|could|would|you|i|want|to|snälla|hej|och|nu|kan|skulle|vill|du|jag|att'

const COMMON: Phrases = {
  en: [
    'the a an and or is are was what which how why when my our we you your it this that to of with for from at want',
    'not do does have has on today tomorrow monday tuesday wednesday thursday friday saturday sunday',
    'make move add only instead without shorter warmer friendlier',
  ],
  sv: [
    'och eller är var vad vilken vilka hur varför när min mitt mina vår vårt våra vi du din ditt dina det den de',
    'en ett på till av med för från inte gör har åt om som ska idag imorgon måndag tisdag onsdag torsdag fredag',
    'lördag söndag kl gör flytta lägg bara istället utan kortare varmare vänligare',
  ],
}

export const splitIntoWords = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []

const isWord = (pattern: string, word: string): boolean =>
  pattern.endsWith('*') ? word.startsWith(pattern.slice(0, -1)) : word === pattern

function countMatchedWords(phrases: Phrases, words: string[]): number {
  const occurs = (phrase: string) =>
    phrase.split(' ').every((part) => words.some((word) => isWord(part, word)))
  const matching = Object.values(phrases).flat().filter(occurs)
  return Math.max(0, ...matching.map((phrase) => phrase.split(' ').length))
}

/**
 * Returns the item whose matching phrase has the most words, or the first such item. Undefined if no phrase matches.
 */
export function findBestMatch<Item extends { phrases: Phrases }>(
  items: Item[],
  text: string,
): Item | undefined {
  const words = [...new Set(splitIntoWords(text))]
  const counts = items.map((item) => ({ item, count: countMatchedWords(item.phrases, words) }))
  const highest = Math.max(...counts.map(({ count }) => count))
  return highest > 0 ? counts.find(({ count }) => count === highest)?.item : undefined
}

/**
 * Returns "hours" for "Please write about hours" if "write about" is a command, and "" if nothing follows the command.
 * Undefined if the text doesn't begin with a command. `commands` may contain regular expressions.
 */
export function textAfterCommand(commands: Phrases, text: string): string | undefined {
  const longestFirst = Object.values(commands)
    .flat()
    .sort((a, b) => b.length - a.length)
  const pattern = new RegExp(
    `^(?:(?:${POLITE})[\\s,!]+)*(?:${longestFirst.join('|')})(?![\\p{L}\\p{N}])[\\s:,]*(.*)$`,
    'isu',
  )
  return pattern.exec(text.trim())?.[1]
}

export function detectLanguage(text: string, vocabulary: Phrases[]): MainLanguage | undefined {
  const words = splitIntoWords(truncate(text, SAMPLE_LENGTH))
  const countKnownWords = (lang: MainLanguage) => {
    const patterns = [COMMON, ...vocabulary].flatMap((phrases) => phrases[lang].join(' ').split(' '))
    return words.filter((word) => patterns.some((pattern) => isWord(pattern, word))).length
  }
  const [en, sv] = [countKnownWords('en'), countKnownWords('sv')]
  return en === sv ? undefined : en > sv ? 'en' : 'sv'
}

const NUMBERS = ['one|en|ett', 'two|två', 'three|tre', 'four|fyra', 'five|fem', 'six|sex', 'seven|sju'].map(
  (names, index) => new RegExp(`^(?:${names}|${index + 1})$`, 'i'),
)

export function parseNumber(word: string): number | undefined {
  const index = NUMBERS.findIndex((names) => names.test(word))
  return index < 0 ? undefined : index + 1
}

const POSTS = /^(?:posts?|drafts?|texts?|ideas?|inlägg|utkast|texter|idéer)$/

/** Parses "two posts" and "two short posts". */
export function parsePostCount(text: string): number | undefined {
  const words = splitIntoWords(text)
  const index = words.findIndex(
    (word, index) =>
      parseNumber(word) &&
      (words.slice(index + 1, index + 3).some((next) => POSTS.test(next)) ||
        /^(?:a|i) (?:week|veckan)$/.test(words.slice(index + 1, index + 3).join(' '))),
  )
  return parseNumber(words[index] ?? '')
}

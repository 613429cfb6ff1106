/*
 * Turns sample texts into short style rules in English or Swedish. Each pattern gives the share of
 * texts that match it, and a rule applies when that share meets its threshold. The average
 * sentence length picks one of the two length rules. The result is three strings: a paragraph for
 * the voice, and one rule per line for the two lists.
 */
import type { MainLanguage } from '../../../shared/locales.ts'
import { splitSentences } from '../ai/splitSentences.ts'

interface WritingHabits {
  voice: string
  doList: string
  dontList: string
}

const TEXTS = {
  en: {
    you: 'We speak directly to the reader.',
    short: (words: number) => `Short sentences, about ${words} words each.`,
    long: (words: number) => `Full sentences, about ${words} words each.`,
    price: 'Say what it costs.',
    time: 'Say when it is.',
    question: 'Ask the readers something now and then.',
    exclamation: 'No exclamation marks.',
    emoji: 'No emojis.',
  },
  sv: {
    you: 'Vi talar direkt till läsaren.',
    short: (words: number) => `Korta meningar, runt ${words} ord.`,
    long: (words: number) => `Hela meningar, runt ${words} ord.`,
    price: 'Skriv vad det kostar.',
    time: 'Skriv när det är.',
    question: 'Ställ en fråga till läsarna då och då.',
    exclamation: 'Inga utropstecken.',
    emoji: 'Inga emojier.',
  },
}

const LONG_SENTENCE_WORDS = 13

const MIN_TEXTS = 5
/**
 * Among 5 to 10 texts a single match is enough (1/10 = 0.1); with 11, two are needed.
 */
const MIN_SHARE = 0.1

const YOU = /(?<!\p{L})(?:you|your|du|dig|din|ditt|dina|ni|er|era)(?!\p{L})/iu
/**
 * "20 kr" counts, but "20 krukor" doesn't, because no letter may follow the unit.
 */
const PRICE = /[£$€]\s?\d|\d\s?(?:kr|€|%)(?!\p{L})/iu
const TIME =
  /(?<!\p{L})(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mån|tis|ons|tors|fre|lör|sön)dag|\d[.:]\d\d(?!\d)/iu

export function describeWritingHabits(texts: string[], lang: MainLanguage): WritingHabits {
  if (texts.length < MIN_TEXTS) return { voice: '', doList: '', dontList: '' }
  const rules = TEXTS[lang]
  // The patterns must not have the `g` flag: `test` would then start from the position of the
  // previous match and could miss texts.
  const shareWith = (pattern: RegExp) => texts.filter((text) => pattern.test(text)).length / texts.length
  const length = averageSentenceLength(texts)
  const joinRules = (rules: [applies: boolean, rule: string][], between: string) =>
    rules.flatMap(([applies, rule]) => (applies ? [rule] : [])).join(between)
  return {
    voice: joinRules(
      [
        [shareWith(YOU) >= 0.25, rules.you],
        [true, length < LONG_SENTENCE_WORDS ? rules.short(length) : rules.long(length)],
      ],
      ' ',
    ),
    doList: joinRules(
      [
        [shareWith(PRICE) >= MIN_SHARE, rules.price],
        [shareWith(TIME) >= MIN_SHARE, rules.time],
        [shareWith(/\?/) >= MIN_SHARE, rules.question],
      ],
      '\n',
    ),
    dontList: joinRules(
      [
        [shareWith(/!/) === 0, rules.exclamation],
        [shareWith(/\p{Extended_Pictographic}/u) === 0, rules.emoji],
      ],
      '\n',
    ),
  }
}

function averageSentenceLength(texts: string[]): number {
  const sentences = texts.flatMap(splitSentences)
  const words = sentences.flatMap((sentence) => sentence.match(/[\p{L}\p{N}]+/gu) ?? [])
  // Rounded before the comparison with `LONG_SENTENCE_WORDS`: an average of 12.4 becomes 12 and
  // counts as short, while 12.5 becomes 13 and counts as long.
  return Math.max(1, Math.round(words.length / sentences.length))
}

import { brandWords, lookalikeLetters, lookalikeSubstitutions } from './nameWords.ts'

/** What ends a word: letters that are drawn as a blank, signs such as "™", and the same in raised letters. */
const BLANK = /[\u3164\uffa0]|(?!\p{Alphabetic})\p{So}|(?<=[\p{Lu}\p{Ll}])\p{Lm}+(?!\p{L})/gu
/** Marks on letters, and what nobody sees, such as a soft hyphen or a blank of no width. */
const UNSEEN = /[\u0300-\u036f\p{Default_Ignorable_Code_Point}]/gu

const LETTER = new RegExp(`[${Array.from(lookalikeLetters.keys()).join('')}]`)
/** "Goal" in Ukrainian and "after" in Greek, which have nothing to do with the brand that they look like. */
const OTHER_WORD = /(?<!\p{L})(?:мета|μετα)(?!\p{L})/giu

/** A text as its readers see it, in small letters: also where other alphabets stand in for the Latin one. */
export function asSeen(text: string): string {
  let seen = text.replace(BLANK, ' ').normalize('NFKD').replace(UNSEEN, '')
  if (LETTER.test(seen)) {
    seen = seen.replace(OTHER_WORD, ' ')
    for (const [letter, latin] of lookalikeLetters) seen = seen.replaceAll(letter, latin)
  }
  return seen.toLowerCase()
}

const MASK = new RegExp(lookalikeSubstitutions.map(([mask]) => mask).join('|'))

const unmasked = (word: string): string =>
  MASK.test(word)
    ? lookalikeSubstitutions.reduce((text, [mask, letters]) => text.replaceAll(mask, letters), word)
    : word

/** The one writing that all texts have which look the same: also with "l" or "1" for "i", or "vv" for "w". */
export const asRead = (text: string): string => unmasked(asSeen(text)).replaceAll('l', 'i')

/** The word as it is written and as it is meant to be read. */
export const plainVariants = (word: string): string[] => [...new Set([word, unmasked(word)])]

/** The same, also where "l" stands for "i". */
export const brandVariants = (word: string): string[] => [
  ...new Set(plainVariants(word).flatMap((variant) => [variant, variant.replaceAll('l', 'i')])),
]

export const isAmong = (word: string, list: readonly string[]): boolean =>
  plainVariants(word).some((variant) => list.includes(variant))

export const isBrandWord = (word: string): boolean =>
  brandVariants(word).some((variant) => brandWords.includes(variant))

/** Shorter ones stand inside too many other words. */
const LEAST_INSIDE = 4

/** Whether a word is a brand and one of the others, written together. */
export function isBrandCompound(word: string, others: readonly string[]): boolean {
  if (word.length < 2 * LEAST_INSIDE) return false
  const isInside = (text: string) => (part: string) => part.length >= LEAST_INSIDE && text.includes(part)
  return brandVariants(word).some((variant) =>
    brandWords
      .filter(isInside(variant))
      .some((brand) => variant !== brand && others.some(isInside(variant.replace(brand, '')))),
  )
}

import { brandWords, lookalikeLetters, lookalikeSubstitutions } from './nameWords.ts'

/** Marks on letters, and what nobody sees, such as a soft hyphen or a blank of no width. */
const UNSEEN = /[\u0300-\u036f\p{Default_Ignorable_Code_Point}]/gu

/**
 * A text as its readers see it, in small letters without marks. Letters of other alphabets are read as Latin ones where
 * they stand among those, since a word wholly in another alphabet is an honest one.
 */
export const asSeen = (text: string): string =>
  text
    // "™" would become letters of its word.
    .replace(/\p{So}/gu, ' ')
    .normalize('NFKD')
    .replace(UNSEEN, '')
    .toLowerCase()
    .replace(/\p{L}+/gu, (word) =>
      /[a-z]/.test(word) ? word.replace(/[^a-z]/g, (letter) => lookalikeLetters.get(letter) ?? letter) : word,
    )

const unmasked = (word: string): string =>
  lookalikeSubstitutions.reduce((text, [mask, letters]) => text.replaceAll(mask, letters), word)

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

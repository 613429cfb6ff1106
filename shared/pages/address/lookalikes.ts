import { brandWords, lookalikeSubstitutions } from './nameWords.ts'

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
  const isInside = (text: string) => (part: string) => part.length >= LEAST_INSIDE && text.includes(part)
  return brandVariants(word).some((variant) =>
    brandWords
      .filter(isInside(variant))
      .some((brand) => variant !== brand && others.some(isInside(variant.replace(brand, '')))),
  )
}

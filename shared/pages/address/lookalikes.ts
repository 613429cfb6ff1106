import { brandWords, lookalikeLetters, lookalikeSubstitutions } from './nameWords.ts'

/** Diacritics and invisible characters, such as soft hyphens and zero-width spaces. */
const IGNORED_CHARACTERS = /[\u0300-\u036f\p{Default_Ignorable_Code_Point}]/gu

/**
 * Changes a text to lower case without diacritics, and "ß" to "ss". In a word that also has Latin letters, Cyrillic and
 * Greek letters become the Latin ones that they resemble.
 */
export const normalizeLookalikes = (text: string): string =>
  text
    // NFKD would turn "™" into the letters "TM".
    .replace(/\p{So}/gu, ' ')
    .normalize('NFKD')
    .replace(IGNORED_CHARACTERS, '')
    .toLowerCase()
    .replaceAll('ß', 'ss')
    .replace(/\p{L}+/gu, (word) =>
      /[a-z]/.test(word) ? word.replace(/[^a-z]/g, (letter) => lookalikeLetters.get(letter) ?? letter) : word,
    )

const replaceLookalikes = (word: string): string =>
  lookalikeSubstitutions.reduce((text, [mask, letters]) => text.replaceAll(mask, letters), word)

/** The word as written, and with look-alikes replaced: "g00gle" also gives "google", and "arnazon" gives "amazon". */
export const plainVariants = (word: string): string[] => [...new Set([word, replaceLookalikes(word)])]

/** `plainVariants` turns "1" into "l", but a "1" can also stand for "i". So this adds variants with "i" for "l". */
export const brandVariants = (word: string): string[] => [
  ...new Set(plainVariants(word).flatMap((variant) => [variant, variant.replaceAll('l', 'i')])),
]

export const isListed = (word: string, list: readonly string[]): boolean =>
  plainVariants(word).some((variant) => list.includes(variant))

export const isBrandWord = (word: string): boolean =>
  brandVariants(word).some((variant) => brandWords.includes(variant))

/** Shorter words occur inside too many others. */
const MIN_PART_LENGTH = 4

/** Whether a word joins a brand and one of `others`, as in "paypalsecurity". */
export function isBrandCompound(word: string, others: readonly string[]): boolean {
  if (word.length < 2 * MIN_PART_LENGTH) return false
  const isInside = (text: string) => (part: string) => part.length >= MIN_PART_LENGTH && text.includes(part)
  return brandVariants(word).some((variant) =>
    brandWords
      .filter(isInside(variant))
      .some((brand) => variant !== brand && others.some(isInside(variant.replace(brand, '')))),
  )
}

/**
 * Reduces text to lowercase letters without accents, so that "Não, 👍" splits into "nao" and "👍",
 * and phrase patterns go through the same change.
 */
const removeAccentsAndCase = (text: string): string =>
  text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

export const splitIntoPlainWords = (text: string): string[] =>
  removeAccentsAndCase(text).match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

/** Builds a pattern to match against `splitIntoPlainWords(text).join(' ')`. */
export const buildPhrasePattern = (...patterns: string[]): RegExp =>
  new RegExp(`(?<!\\S)(?:${patterns.map(removeAccentsAndCase).join('|')})(?!\\S)`, 'gu')

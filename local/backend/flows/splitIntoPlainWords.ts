/** Many people leave out accents on a phone. */
const removeAccents = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

export const splitIntoPlainWords = (text: string): string[] =>
  removeAccents(text).match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

/** Builds a pattern to match against `splitIntoPlainWords(text).join(' ')`. */
export const buildPhrasePattern = (...patterns: string[]): RegExp =>
  new RegExp(`(?<!\\S)(?:${patterns.map(removeAccents).join('|')})(?!\\S)`, 'gu')

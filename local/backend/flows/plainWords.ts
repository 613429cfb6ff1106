/** Many people leave out accents on a phone. */
const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

export const plainWords = (text: string): string[] => plain(text).match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

/** Builds a pattern to match against `plainWords(text).join(' ')`. */
export const buildPhrasePattern = (...patterns: string[]): RegExp =>
  new RegExp(`(?<!\\S)(?:${patterns.map(plain).join('|')})(?!\\S)`, 'gu')

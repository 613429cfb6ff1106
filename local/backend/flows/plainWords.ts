/** Lower case without accents, because many people leave accents out on a phone. */
const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

export const plainWords = (text: string): string[] => plain(text).match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

/** Builds a pattern that finds whole phrases in plain words with a space between them. */
export const buildPhrasePattern = (...patterns: string[]): RegExp =>
  new RegExp(`(?<!\\S)(?:${patterns.map(plain).join('|')})(?!\\S)`, 'gu')

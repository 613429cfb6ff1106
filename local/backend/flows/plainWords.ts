/** As people type on a phone: in any case, with accents or without. */
const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()

export const plainWords = (text: string): string[] => plain(text).match(/[\p{L}\p{N}]+|[👍👌]/gu) ?? []

/** Finds whole phrases among plain words with a blank between them. */
export const phrases = (...patterns: string[]): RegExp =>
  new RegExp(`(?<!\\S)(?:${patterns.map(plain).join('|')})(?!\\S)`, 'gu')

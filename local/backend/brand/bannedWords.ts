/** Swedish and English endings: "billig" also bans "billigt", and "cheap" also bans "cheaper". */
const ENDINGS = '(?:e?n|e?t|e?ns|e?ts|[aeo]?r|[aeo]rna|a|s|es|ed|est|ly|are|ast|aste)?'

/** Shorter words get no endings: "vi" would also match "vit". */
const MIN_LENGTH_FOR_ENDINGS = 3

export function buildBannedWordPattern(word: string): RegExp {
  const literal = word.trim().replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const ending = literal.length < MIN_LENGTH_FOR_ENDINGS ? '' : ENDINGS
  return new RegExp(`(?<![\\p{L}\\p{N}])${literal}${ending}(?![\\p{L}\\p{N}])`, 'iu')
}

const HASHTAG = /[^\S\n]?(?<![\p{L}\p{N}&])#([\p{L}\p{N}_]+)/gu

/**
 * Matches a sentence and the white space before it. A line break also ends a sentence, but the full stops in "kl. 18"
 * and "1. Wash" don't.
 */
const SENTENCES = /(\s*)(\S(?:[^.!?…\n]|[.!?…](?!\s+[^\s\p{Ll}\d])|(?<=\d)\.)*[.!?…]?)/gu

/** Splits "#BilligKlippning" and "#billig_klippning" into two words. */
export const splitHashtag = (tag: string): string => tag.replace(/_|(?<=\p{Ll})(?=\p{Lu})/gu, ' ')

/**
 * Removes hashtags and sentences that have a banned word. The first sentence stays even with a banned word, because a
 * text needs at least one sentence.
 */
export function removeBannedWords(text: string, words: string[]): string {
  const patterns = words.map(buildBannedWordPattern)
  const hasBannedWord = (part: string) => patterns.some((word) => word.test(part))
  if (!hasBannedWord(splitHashtag(text))) return text
  const withoutHashtags = text.replace(HASHTAG, (found, tag: string) =>
    hasBannedWord(splitHashtag(tag)) ? '' : found,
  )
  const countLines = (gap: string) => gap.split('\n').length
  let result = ''
  let gap = ''
  for (const [, before = '', sentence = ''] of withoutHashtags.trim().matchAll(SENTENCES)) {
    // Keeps the paragraph break if the paragraph's first sentence was removed.
    if (!gap || countLines(before) > countLines(gap)) gap = before
    if (result && hasBannedWord(sentence)) continue
    result += gap + sentence
    gap = ''
  }
  return result
}

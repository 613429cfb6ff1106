/** "Rean" and "billigt" are the same words as "rea" and "billig". */
const ENDINGS = '(?:e?n|e?t|e?ns|e?ts|[aeo]?r|[aeo]rna|a|s|es|ed|est|ly|are|ast|aste)?'

/** So short a word would become another one. */
const SHORTEST_WITH_ENDING = 3

/** Finds the word wherever it stands alone, in any of its forms. */
export function neverWord(word: string): RegExp {
  const literal = word.trim().replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const ending = literal.length < SHORTEST_WITH_ENDING ? '' : ENDINGS
  return new RegExp(`(?<![\\p{L}\\p{N}])${literal}${ending}(?![\\p{L}\\p{N}])`, 'iu')
}

const HASHTAG = /[^\S\n]?(?<![\p{L}\p{N}&])#([\p{L}\p{N}_]+)/gu

/** Each with the gap before it. A line may end without a sign, and "kl. 18" or "1. Wash" ends nowhere. */
const SENTENCES = /(\s*)(\S(?:[^.!?…\n]|[.!?…](?!\s+[^\s\p{Ll}\d])|(?<=\d)\.)*[.!?…]?)/gu

/** "#BilligKlippning" and "#billig_klippning" are two words each. */
export const wordsOfHashtag = (tag: string): string => tag.replace(/_|(?<=\p{Ll})(?=\p{Lu})/gu, ' ')

/** Without the sentences that have such a word, except the first: it is what the text is about. */
export function withoutNeverWords(text: string, words: string[]): string {
  const never = words.map(neverWord)
  const hasAny = (part: string) => never.some((word) => word.test(part))
  if (!hasAny(wordsOfHashtag(text))) return text
  const rest = text.replace(HASHTAG, (found, tag: string) => (hasAny(wordsOfHashtag(tag)) ? '' : found))
  const lines = (gap: string) => gap.split('\n').length
  let kept = ''
  let gap = ''
  for (const [, before = '', sentence = ''] of rest.trim().matchAll(SENTENCES)) {
    // A paragraph begins anew, also where its first sentence is gone.
    if (!gap || lines(before) > lines(gap)) gap = before
    if (kept && hasAny(sentence)) continue
    kept += gap + sentence
    gap = ''
  }
  return kept
}

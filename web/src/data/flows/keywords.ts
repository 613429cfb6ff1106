/*
 * Adds comma-separated words to a copy of the keywords, skipping empty pieces and words already
 * present in any letter case.
 */
import { trimTo } from '../../../../shared/stored.ts'

export function mergeKeywords(text: string, keywords: readonly string[] = []): string[] {
  const merged = [...keywords]
  for (const piece of text.split(',')) {
    const word = trimTo(piece, 80)
    const isKnown = merged.some((keyword) => keyword.toLowerCase() === word.toLowerCase())
    if (word && !isKnown) merged.push(word)
  }
  return merged
}

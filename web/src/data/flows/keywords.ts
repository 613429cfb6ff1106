import { trimTo } from '../../../../shared/stored.ts'

/** Adds comma-separated keywords to a list, without duplicates. */
export function mergeKeywords(text: string, keywords: readonly string[] = []): string[] {
  const merged = [...keywords]
  for (const piece of text.split(',')) {
    const word = trimTo(piece, 80)
    const isKnown = merged.some((keyword) => keyword.toLowerCase() === word.toLowerCase())
    if (word && !isKnown) merged.push(word)
  }
  return merged
}

import type { PostCard } from '../postCards.ts'
import { fillPriceAndDate } from '../postTexts.ts'
import { describeNewText } from './knownChanges.ts'
import type { ChangeRequest } from './parseRequest.ts'

/**
 * Reads a message such as "on Friday" as the request to fill the gap [date] in the draft. Undefined if the message
 * isn't just a price, a date or both, or if the draft has no gap for it.
 */
export function parseGapAnswer({ kind, text = '' }: PostCard, message: string): ChangeRequest | undefined {
  const rewrite = (before: string) => fillPriceAndDate(before, message)
  if (kind !== 'draft' || rewrite(text) === text) return undefined
  return {
    clauses: [{ text: message, change: { kind: 'words', rewrite, confirmation: describeNewText(message) } }],
    isClear: true,
  }
}

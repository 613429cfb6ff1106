import type { PostCard } from '../postCards.ts'
import { fillPriceAndDate } from '../postTexts.ts'
import { describeNewText } from './knownChanges.ts'
import type { ChangeRequest } from './parseRequest.ts'

/**
 * If the draft contains the gap [date], the message "on Friday" is a request to fill it. Undefined unless the
 * message is only the missing price, the missing date or both.
 */
export function parseGapAnswer({ kind, text = '' }: PostCard, message: string): ChangeRequest | undefined {
  const rewrite = (before: string) => fillPriceAndDate(before, message)
  if (kind !== 'draft' || rewrite(text) === text) return undefined
  return {
    clauses: [{ text: message, change: { kind: 'words', rewrite, confirmation: describeNewText(message) } }],
    isClear: true,
  }
}

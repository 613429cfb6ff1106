import type { PostCard } from '../postCards.ts'
import { withFacts } from '../postTexts.ts'
import type { Request } from './request.ts'
import { saysNow } from './wishes.ts'

/** The request to fill a gap, such as [date], if the message is only the price or date that the draft misses. */
export function answerToGap({ kind, text = '' }: PostCard, said: string): Request | undefined {
  const rewrite = (before: string) => withFacts(before, said)
  if (kind !== 'draft' || rewrite(text) === text) return undefined
  return { clauses: [{ said, wish: { kind: 'words', rewrite, told: saysNow(said) } }], isClear: true }
}

import type { PostCard } from '../postCards.ts'
import { fillFacts } from '../postTexts.ts'
import { describeNewText } from './knownChanges.ts'
import type { ChangeRequest } from './parseRequest.ts'

/** The request to fill a gap such as [date], if the message is only the missing price or date. Otherwise undefined. */
export function parseGapAnswer({ kind, text = '' }: PostCard, said: string): ChangeRequest | undefined {
  const rewrite = (before: string) => fillFacts(before, said)
  if (kind !== 'draft' || rewrite(text) === text) return undefined
  return { clauses: [{ said, wish: { kind: 'words', rewrite, told: describeNewText(said) } }], isClear: true }
}

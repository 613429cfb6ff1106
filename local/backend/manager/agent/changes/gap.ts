import type { PostCard } from '../postCards.ts'
import { fillGap } from '../postTexts.ts'
import { type Request, requestOf } from './request.ts'
import { saysNow } from './wishes.ts'

const COURTESY = /^(?:(?:yes|no|ok|okay|thanks|thank you|hi|hello|ja|nej|okej|tack|hej)\s*[,.!]+\s*)+/iu

/** What begins like this is said to the agent, and not to the people who will read the post. */
const TO_THE_AGENT =
  /^(?:you|i|what|who|how|when|where|why|help|make|write|more|less|not|no|do|don't|never|reply|answer|tell|call|send|can|could|please|du|jag|vad|vem|hur|när|var|varför|hjälp|gör|skriv|mer|mindre|inte|inga|nämn|svara|säg|ring|skicka|kan|vet|snälla|ta|byt|flytta|lägg)(?![\p{L}\p{N}])|\?\s*$/iu

/** The request that is meant where somebody only says what a draft still misses. */
export function answerToGap({ kind, text = '' }: PostCard, said: string): Request | undefined {
  const words = said.trim().replace(COURTESY, '')
  const [first] = requestOf(words).clauses
  if (kind !== 'draft' || !first || first.wish || TO_THE_AGENT.test(words)) return undefined
  if (fillGap(text, words) === text) return undefined
  const rewrite = (before: string) => fillGap(before, words)
  return { clauses: [{ said, wish: { kind: 'words', rewrite, told: saysNow(words) } }], isClear: true }
}

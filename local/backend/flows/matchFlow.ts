import type { Flow, FlowTrigger, FlowTriggerType } from '../../../shared/flows/flow.ts'
import { listFlowsOnChannel } from '../../../shared/flows/listFlowsOnChannel.ts'
import { stripEmoji } from '../../../shared/inbox/stripEmoji.ts'

/**
 * Lower case, without punctuation: "Cut & colour?" becomes " cut colour ". With the outer spaces, a search for " cut "
 * finds only the whole word.
 */
const normalizeWords = (text: string): string =>
  ` ${text
    .normalize()
    .toLowerCase()
    .replace(/\p{Extended_Pictographic}/gu, ' $& ')
    .replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, ' ')
    .trim()} `

/** Ignores case and punctuation, and also the emoji of `text` if `phrase` has none: "Price! 😀" equals "price". */
export const equalsPhrase = (phrase: string, text: string): boolean => {
  const words = normalizeWords(phrase)
  // A phrase such as "+" or "?" has no words, so it is compared as it is.
  if (!words.trim()) return phrase.trim() === text.trim()
  return words === normalizeWords(text) || words === normalizeWords(stripEmoji(text))
}

/**
 * If `match` is `exact`, the whole text must equal a keyword. Otherwise a keyword also matches the beginning of a word:
 * "price" matches "Your prices?", but not "overpriced".
 */
export function matchesKeyword({ keywords, match }: FlowTrigger, text: string): boolean {
  if (match === 'exact') return keywords.some((keyword) => equalsPhrase(keyword, text))
  const words = normalizeWords(text)
  return keywords.some((keyword) => {
    const word = normalizeWords(keyword).trimEnd()
    return word ? words.includes(word) : text.includes(keyword.trim())
  })
}

/** Auto-replies for this channel come before those for all channels. */
export const listActiveFlows = <One extends Pick<Flow, 'trigger' | 'enabled'>>(
  flows: readonly One[],
  type: FlowTriggerType,
  channelId: string,
): One[] =>
  listFlowsOnChannel(
    flows.filter(({ enabled }) => enabled),
    type,
    channelId,
  )

export const findMatchingFlow = <One extends Pick<Flow, 'trigger'>>(
  flows: readonly One[],
  text: string,
): One | undefined =>
  flows.find(({ trigger }) => matchesKeyword(trigger, text)) ?? flows.find(({ trigger }) => trigger.matchAny)

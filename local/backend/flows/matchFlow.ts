import type { Flow, FlowTrigger, FlowTriggerType } from '../../../shared/flows/flow.ts'
import { listFlowsOnChannel } from '../../../shared/flows/listFlowsOnChannel.ts'
import { stripEmoji } from '../../../shared/inbox/stripEmoji.ts'

/** In lower case, without punctuation, and with a space before and after each word. */
export const normalizeWords = (text: string): string =>
  ` ${text
    .normalize()
    .toLowerCase()
    .replace(/\p{Extended_Pictographic}/gu, ' $& ')
    .replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, ' ')
    .trim()} `

/** Ignores case and punctuation, and also the emoji of `text` if `phrase` has none. */
export const equalsPhrase = (phrase: string, text: string): boolean => {
  const words = normalizeWords(phrase)
  // `phrase` may be "+" or "?".
  if (!words.trim()) return phrase.trim() === text.trim()
  return words === normalizeWords(text) || words === normalizeWords(stripEmoji(text))
}

/** Unless `match` is `exact`, "pris" matches "priset?", but not "spris". */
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

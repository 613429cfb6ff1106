import type { Flow, FlowTrigger, FlowTriggerType } from '../../../shared/flows/flow.ts'
import { flowsOnChannel } from '../../../shared/flows/flowsOnChannel.ts'
import { withoutEmoji } from '../../../shared/inbox/withoutEmoji.ts'

/** Only letters, digits and emoji count, in whatever case. Each emoji is a word, also where it touches another one. */
export const wordsOf = (text: string): string =>
  ` ${text
    .normalize()
    .toLowerCase()
    .replace(/\p{Extended_Pictographic}/gu, ' $& ')
    .replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, ' ')
    .trim()} `

/** Whether a message says this and nothing else, but for emoji around it. */
export const isSaid = (phrase: string, text: string): boolean => {
  const words = wordsOf(phrase)
  if (!words.trim()) return phrase.trim() === text.trim()
  return words === wordsOf(text) || words === wordsOf(withoutEmoji(text))
}

/**
 * Whether one of the auto-reply's words is said. "pris" is also said by "priset?", but not by "spris". A word that is
 * made only of signs, such as "+", may stand anywhere.
 */
export function saysKeyword({ keywords, match }: FlowTrigger, text: string): boolean {
  if (match === 'exact') return keywords.some((keyword) => isSaid(keyword, text))
  const said = wordsOf(text)
  return keywords.some((keyword) => {
    const word = wordsOf(keyword).trimEnd()
    return word ? said.includes(word) : text.includes(keyword.trim())
  })
}

/** The auto-replies that can start this way on a channel, the most particular first. */
export const listeningFlows = <One extends Pick<Flow, 'trigger' | 'enabled'>>(
  flows: readonly One[],
  type: FlowTriggerType,
  channelId: string,
): One[] =>
  flowsOnChannel(
    flows.filter(({ enabled }) => enabled),
    type,
    channelId,
  )

/** Of auto-replies that listen, the first whose word is said, or else the first that takes any. */
export const answering = <One extends Pick<Flow, 'trigger'>>(
  listening: readonly One[],
  text: string,
): One | undefined =>
  listening.find(({ trigger }) => saysKeyword(trigger, text)) ??
  listening.find(({ trigger }) => trigger.matchAny)

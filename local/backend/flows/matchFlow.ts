import type { Flow, FlowTrigger, FlowTriggerType } from '../../../shared/flows/flow.ts'
import { flowsOnChannel } from '../../../shared/flows/flowsOnChannel.ts'

/** Only letters, digits and emoji count, in whatever case. */
const wordsOf = (text: string): string =>
  ` ${text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, ' ')
    .trim()} `

/** Whether one of the automation's words is said. "pris" is also said by "priset?", but not by "spris". */
export function saysKeyword({ keywords, match }: FlowTrigger, text: string): boolean {
  const said = wordsOf(text)
  return keywords.some((keyword) => {
    const word = wordsOf(keyword)
    if (!word.trim()) return false
    return match === 'exact' ? said === word : said.includes(word.trimEnd())
  })
}

/** The automation that answers: one whose word is said goes before one that takes any. */
export function matchFlow<One extends Pick<Flow, 'trigger' | 'enabled'>>(
  flows: readonly One[],
  type: FlowTriggerType,
  channelId: string,
  text: string,
): One | undefined {
  const listening = flowsOnChannel(
    flows.filter(({ enabled }) => enabled),
    type,
    channelId,
  )
  return answering(listening, text)
}

/** Of automations that listen, the first whose word is said, or else the first that takes any. */
export const answering = <One extends Pick<Flow, 'trigger'>>(
  listening: readonly One[],
  text: string,
): One | undefined =>
  listening.find(({ trigger }) => saysKeyword(trigger, text)) ??
  listening.find(({ trigger }) => trigger.matchAny)

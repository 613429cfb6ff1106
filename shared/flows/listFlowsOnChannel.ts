import type { Flow, FlowTriggerType } from './flow.ts'

/**
 * The auto-replies with one type of trigger on a channel: first those that name the channel, then those for all
 * channels.
 */
export function listFlowsOnChannel<One extends Pick<Flow, 'trigger'>>(
  flows: readonly One[],
  type: FlowTriggerType,
  channelId: string,
): One[] {
  const ofType = flows.filter(({ trigger }) => trigger.type === type)
  return [
    ...ofType.filter(({ trigger }) => trigger.channelIds.includes(channelId)),
    ...ofType.filter(({ trigger }) => trigger.channelIds.length === 0),
  ]
}

import type { Flow, FlowTriggerType } from './flow.ts'

/** Auto-replies that name the channel come first, then those for all channels. */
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

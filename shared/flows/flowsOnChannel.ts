import type { Flow, FlowTriggerType } from './flow.ts'

/** The auto-replies of a kind that answer on a channel: first its own, then those for every account. */
export function flowsOnChannel<One extends Pick<Flow, 'trigger'>>(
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

import type { RecordData } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'
import type { Writer } from '../inbox/inbound.ts'
import { flowsOf } from './flowRecords.ts'
import { matchFlow } from './matchFlow.ts'
import { startFlow } from './startFlow.ts'

/** What automations make of a message that has just come in. */
export function answerMessage(
  services: RecordServices,
  { wsId, channelId }: Writer,
  conversationId: string,
  { text }: { text: string } & RecordData,
): void {
  const workspace = `workspaces/${wsId}`
  const flow = matchFlow(flowsOf(services, workspace), 'dm_keyword', channelId, text)
  if (flow) startFlow(services, workspace, { flowId: flow.id, conversationId })
}

import type { PurchaseEvent } from '../../../shared/flows/flow.ts'
import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import type { RecordServices } from '../../services.ts'
import { flowsOf } from './flowRecords.ts'
import { listeningFlows } from './matchFlow.ts'
import { offerFlow } from './offerFlow.ts'

/** Starts what a business wants to say to those who have booked or bought, and with whom it has a chat. */
export function receivePurchase(
  services: RecordServices,
  workspace: string,
  conversationId: string,
  event: PurchaseEvent,
): void {
  const stored = services.records.get(`${workspace}/conversations/${conversationId}`)
  if (!stored) return
  const { channelId = '' } = normalizeConversation(stored, conversationId)
  const thanking = listeningFlows(flowsOf(services, workspace), 'after_purchase', channelId)
  const flow = thanking.find(({ trigger }) => trigger.events?.includes(event))
  offerFlow(services, workspace, conversationId, flow)
}

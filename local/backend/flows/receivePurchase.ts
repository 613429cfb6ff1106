import { DAY_MS } from '../../../shared/durations.ts'
import type { PurchaseEvent } from '../../../shared/flows/flow.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { RecordServices } from '../../services.ts'
import { flowsOf } from './flowRecords.ts'
import { recentRuns } from './flowRun.ts'
import { listeningFlows } from './matchFlow.ts'
import { startFlow } from './startFlow.ts'

const MONTH_MS = 30 * DAY_MS

/**
 * Starts the auto-reply for a booking or purchase, if the customer has a chat with the business. Nobody gets the same
 * one twice within 30 days.
 */
export function receivePurchase(
  services: RecordServices,
  workspace: string,
  conversationId: string,
  event: PurchaseEvent,
): void {
  const path = pathIn(workspace, 'conversations', conversationId)
  const conversation = services.records.read('conversations', path)
  if (!conversation) return
  const { channelId = '' } = conversation
  const thanking = listeningFlows(flowsOf(services, workspace, 'after_purchase'), 'after_purchase', channelId)
  const flow = thanking.find(({ trigger }) => trigger.events?.includes(event))
  const isFresh = flow && recentRuns(services, path, flow.id, MONTH_MS).some(({ hasSpoken }) => hasSpoken)
  if (!isFresh) startFlow(services, workspace, conversationId, flow)
}

/*
 * Reacts to a purchase event in a conversation by starting the first active after-purchase flow
 * whose trigger lists that event. A flow that has spoken in the conversation within the last 30
 * days is not started again. An unknown conversation ends the call early.
 */
import { DAY_MS } from '../../../shared/durations.ts'
import type { PurchaseEvent } from '../../../shared/flows/flow.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { RecordServices } from '../../services.ts'
import { listFlows } from './flowRecords.ts'
import { listRecentRuns } from './flowRun.ts'
import { listActiveFlows } from './matchFlow.ts'
import { startFlow } from './startFlow.ts'

const MONTH_MS = 30 * DAY_MS

export function receivePurchase(
  services: RecordServices,
  workspace: string,
  conversationId: string,
  event: PurchaseEvent,
): void {
  const path = recordPath(workspace, 'conversations', conversationId)
  const conversation = services.records.read('conversations', path)
  if (!conversation) return
  const { channelId = '' } = conversation
  const purchaseFlows = listActiveFlows(
    listFlows(services, workspace, 'after_purchase'),
    'after_purchase',
    channelId,
  )
  const flow = purchaseFlows.find(({ trigger }) => trigger.events?.includes(event))
  // A recent run in which nothing was said does not block a new one. Without a matching flow this
  // is undefined, so `startFlow` is still called, with an undefined flow.
  const hasRunRecently =
    flow && listRecentRuns(services, path, flow.id, MONTH_MS).some(({ hasSpoken }) => hasSpoken)
  if (!hasRunRecently) startFlow(services, workspace, conversationId, flow)
}

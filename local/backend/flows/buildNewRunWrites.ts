import type { FlowTriggerType } from '../../../shared/flows/flow.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { buildStatsIncrementWrites, type Counter, flowOf } from './flowRecords.ts'
import { buildRunStopWrites, type FlowRun, runPathOf } from './flowRun.ts'

const COUNTERS: Partial<Record<FlowTriggerType, Counter>> = {
  story_reply: 'storyReplies',
  story_mention: 'storyMentions',
  ref_link: 'refClicks',
  default_reply: 'defaultReplies',
  after_purchase: 'eventStarts',
}

interface NewRun extends Pick<FlowRun, 'flowId' | 'conversationId' | 'commentId'> {
  dueAt?: Date
}

/** A run is one contact's progress through an auto-reply. `flowJob` executes its steps. */
export function buildNewRunWrites(
  services: RecordServices,
  workspace: string,
  { flowId, conversationId, commentId, dueAt }: NewRun,
): Write[] {
  const now = new Date(services.clock.now())
  const conversationPath = recordPath(workspace, 'conversations', conversationId)
  const flow = flowOf(services, workspace, flowId)
  const counter = flow && COUNTERS[flow.trigger.type]
  const run: FlowRun = {
    flowId,
    conversationId,
    commentId,
    startedAt: now,
    steps: flow?.steps ?? [],
    step: 0,
    passed: [],
    dueAt: dueAt ?? now,
  }
  // A run with `followUp` only waits to send a follow-up message. The new run replaces it at its own `followUp` step.
  const isReplaceable = (other: FlowRun) =>
    other.flowId === flowId && !other.commentId && other.followUp === undefined
  return [
    // A run for a comment replaces no other run: somebody who comments on two posts gets two answers.
    ...(commentId ? [] : buildRunStopWrites(services, conversationPath, isReplaceable)),
    setRecord(runPathOf(conversationPath, commentId ?? newId()), { ...run }),
    mergeRecord(conversationPath, { lastFlowId: flowId, lastFlowAt: now }),
    ...buildStatsIncrementWrites(services, workspace, flowId, 'entries', ...(counter ? [counter] : [])),
  ]
}

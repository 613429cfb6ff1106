import type { FlowTriggerType } from '../../../shared/flows/flow.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { type Counter, countWrite, flowOf } from './flowRecords.ts'
import { type FlowRun, flagWrites, runPathOf } from './flowRun.ts'

/** Starts that are also counted by what led to them. */
const COUNTERS: Partial<Record<FlowTriggerType, Counter>> = {
  story_reply: 'storyReplies',
  story_mention: 'storyMentions',
  ref_link: 'refClicks',
  default_reply: 'defaultReplies',
  after_purchase: 'eventStarts',
}

interface Start extends Pick<FlowRun, 'flowId' | 'conversationId' | 'commentId'> {
  /** At once when missing. */
  dueAt?: Date
}

/** Sets an automation going for a person; its job takes it on from there. */
export function startWrites(
  services: RecordServices,
  workspace: string,
  { flowId, conversationId, commentId, dueAt }: Start,
): Write[] {
  const { records, clock } = services
  const now = new Date(clock.now())
  const conversationPath = `${workspace}/conversations/${conversationId}`
  const path = runPathOf(conversationPath, commentId ?? flowId)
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
  const waitedFor = records.get<FlowRun>(path)?.waitsFor
  return [
    setRecord(path, { ...run }),
    mergeRecord(conversationPath, { lastFlowId: flowId, lastFlowAt: now }),
    ...flagWrites(conversationPath, waitedFor),
    ...countWrite(services, workspace, flowId, 'entries', ...(counter ? [counter] : [])),
  ]
}

import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'
import { countWrite } from './flowRecords.ts'
import { type FlowRun, runRecord, runsOf } from './flowRun.ts'

/** Sets an automation going for a person; its job takes it on from there. */
export function startFlow(
  services: RecordServices,
  workspace: string,
  { flowId, conversationId, ...rest }: Omit<FlowRun, 'step' | 'dueAt'> & { dueAt?: Date },
): string {
  const { records, clock } = services
  const now = new Date(clock.now())
  const path = `${runsOf(workspace)}/${newId()}`
  records.commit([
    setRecord(path, runRecord({ dueAt: now, ...rest, flowId, conversationId, step: 0 })),
    mergeRecord(`${workspace}/conversations/${conversationId}`, { lastFlowId: flowId, lastFlowAt: now }),
    ...countWrite(services, workspace, flowId, 'entries'),
  ])
  return path
}

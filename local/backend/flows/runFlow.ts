import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { recordOf } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Job } from '../../background.ts'
import { mergeRecord, newId, setRecord, workspaceOf } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { nextTimeIn } from '../inbox/thread.ts'
import { countWrite, flowOf } from './flowRecords.ts'
import { type FlowRun, RUN_PATH } from './flowRun.ts'

/** Takes each automation on when its time has come. */
export const flowJob = (services: Services): Job => ({
  path: RUN_PATH,
  dueAt: (run) => timestampMs(recordOf(run).dueAt) || undefined,
  async run(path) {
    goOn(services, path)
  },
})

/** Does what comes next in a run, until it has to wait or is done. */
export function goOn(services: Services, runPath: string): void {
  const { records, clock } = services
  const workspace = workspaceOf(runPath)
  const run = records.get<FlowRun>(runPath)
  const flow = run && flowOf(services, workspace, run.flowId)
  const step = flow?.steps[run?.step ?? 0]
  if (!run || !flow || !step) {
    if (run && flow) records.commit(countWrite(services, workspace, flow.id, 'completed'))
    records.remove(runPath)
    return
  }
  const path = `${workspace}/conversations/${run.conversationId}`
  const conversation = normalizeConversation(records.get(path), run.conversationId)
  const at = nextTimeIn(conversation, clock)
  const text = 'text' in step ? step.text : ''
  records.commit([
    setRecord(`${path}/messages/${newId()}`, { text, at, direction: 'out', kind: 'automated' }),
    mergeRecord(path, { lastMessage: { text, at }, updatedAt: at }),
    mergeRecord(runPath, { step: run.step + 1 }),
  ])
}

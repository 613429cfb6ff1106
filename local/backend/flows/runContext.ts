import type { FlowStep, StepTarget } from '../../../shared/flows/flow.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { workspaceOf } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { chooseRunSteps } from './chooseRunSteps.ts'
import { flowOf, type StoredFlow } from './flowRecords.ts'
import { type AwaitedReply, conversationPathOf, type FlowRun } from './flowRun.ts'
import type { SkipCode } from './skips.ts'

export interface RunContext {
  services: Services
  workspace: string
  runPath: string
  run: FlowRun
  /** Undefined if the auto-reply has been deleted. */
  flow: StoredFlow | undefined
  steps: FlowStep[]
  conversationPath: string
  conversation: Conversation
}

export interface OutgoingMessage {
  text: string
  buttons?: string[]
  linkButton?: { title: string; url: string }
}

export interface StepResult {
  messages?: OutgoingMessage[]
  usesAi?: boolean
  /** By default, the step after this one. */
  nextStep?: StepTarget
  /** If set, the run stays at this step and waits for this kind of reply. */
  waitsFor?: AwaitedReply
  turns?: number
  resumeAt?: Date
  /** If set, the run ends for this reason. */
  skipCode?: SkipCode
}

export interface Reply {
  text: string
  /** The index of the chosen button; -1 for none. */
  buttonIndex: number
}

export function loadRunContext(services: Services, runPath: string): RunContext | undefined {
  const run = services.records.get<FlowRun>(runPath)
  if (!run) return undefined
  const workspace = workspaceOf(runPath)
  const conversationPath = conversationPathOf(runPath)
  const flow = flowOf(services, workspace, run.flowId)
  return {
    services,
    workspace,
    runPath,
    run,
    flow,
    steps: flow ? chooseRunSteps(run.steps, flow.steps) : run.steps,
    conversationPath,
    conversation: services.records.readOrEmpty('conversations', conversationPath),
  }
}

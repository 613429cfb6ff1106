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
  /** The titles of the buttons below the message. */
  buttons?: string[]
  linkButton?: { title: string; url: string }
}

/** How a run continues after a step, or after the contact's reply to it. */
export interface StepResult {
  messages?: OutgoingMessage[]
  /** The messages count as AI use. */
  usesAi?: boolean
  /** Where the run continues; with the next step if missing. */
  nextStep?: StepTarget
  /** The run stays at this step until the contact replies in this way. */
  waitsFor?: AwaitedReply
  /** How often the step has answered the contact while it waits. */
  turns?: number
  /** When the run continues after a delay. */
  resumeAt?: Date
  /** The run ends for this reason. */
  skipCode?: SkipCode
}

/** A contact's tap or text, which may answer a step. */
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

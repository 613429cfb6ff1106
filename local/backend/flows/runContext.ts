import type { FlowStep, StepTarget } from '../../../shared/flows/flow.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { workspaceOf } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { currentSteps } from './currentSteps.ts'
import { flowOf, type StoredFlow } from './flowRecords.ts'
import { type AwaitedReply, conversationPathOf, type FlowRun } from './flowRun.ts'
import type { SkipCode } from './skips.ts'

/** What a step works with. */
export interface RunContext {
  services: Services
  workspace: string
  runPath: string
  run: FlowRun
  /** Missing once it has been deleted. */
  flow: StoredFlow | undefined
  steps: FlowStep[]
  conversationPath: string
  conversation: Conversation
}

/** One message to a person. */
export interface Speech {
  text: string
  /** The titles of the buttons under it. */
  buttons?: string[]
  linkButton?: { title: string; url: string }
}

/** What becomes of a run after a step, or after its person's answer to it. */
export interface Outcome {
  say?: Speech[]
  /** The AI has thought about it. */
  usesAi?: boolean
  /** Where it goes on; with the next step when missing. */
  to?: StepTarget
  /** It stays at this step until its person does this. */
  waitsFor?: AwaitedReply
  /** How often its person has been answered while it waits. */
  turns?: number
  /** It goes on at this time. */
  until?: Date
  /** It can't go on, for this reason. */
  stop?: SkipCode
}

/** What a person does while a step waits for them. */
export interface Reply {
  text: string
  /** The position of the button that they have chosen; -1 for none. */
  button: number
}

export function contextOf(services: Services, runPath: string): RunContext | undefined {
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
    steps: flow ? currentSteps(run.steps, flow.steps) : run.steps,
    conversationPath,
    conversation: services.records.readOrEmpty('conversations', conversationPath),
  }
}

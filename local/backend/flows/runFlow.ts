import { DAY_MS } from '../../../shared/durations.ts'
import { withoutLinkToken } from '../../../shared/flows/linkToken.ts'
import { recordOf } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Job } from '../../background.ts'
import { setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { aiUseWrites } from '../apps/aiUsage.ts'
import { leaveUnanswered, unansweredWrite } from '../inbox/unanswered.ts'
import { commentRefusal } from './comments/commentRefusal.ts'
import { answeredWrites, noteRefusal } from './comments/failures.ts'
import { publicReplyWrites } from './comments/publicReply.ts'
import { countWrite } from './flowRecords.ts'
import { endWaits, type FlowRun, flagWrites, RUN_PATH } from './flowRun.ts'
import { contextOf, type Outcome, type RunContext, type Speech } from './runContext.ts'
import { sendingObstacle, sendWrites } from './sendMessages.ts'
import { noteSkip, type SkipCode, skipReason } from './skips.ts'
import { buttonsOf, tapPayload } from './steps/buttons.ts'
import { nextSlot } from './steps/delay.ts'
import { STEPS } from './steps/steps.ts'

/** How long a text from the contact can be the answer to a question. */
const PATIENCE_MS = DAY_MS

/** Continues each run at its `dueAt`. */
export const flowJob = (services: Services): Job => ({
  path: RUN_PATH,
  dueAt: (run) => timestampMs(recordOf(run).dueAt) || undefined,
  async run(path) {
    goOn(services, path)
  },
})

/** Executes the steps of a run until it has to wait or ends. */
export function goOn(services: Services, runPath: string): void {
  let context = contextOf(services, runPath)
  while (context && takeStep(context)) context = contextOf(services, runPath)
}

/** Whether a run may react to the contact's tap or text. If not, the run ends and its thread shows members why. */
export function mayReact(context: RunContext): boolean {
  const code = silenceOf(context)
  return !code || code === 'skipped_paused' || stop(context, code)
}

/** Continues a run after the contact has reacted to its step. */
export function goOnFrom(context: RunContext, outcome: Outcome): void {
  if (outcome.say?.length && !mayGoOn(context)) return
  if (settle(context, outcome, [])) goOn(context.services, context.runPath)
}

/** Executes one step. Returns whether the next one can follow immediately. */
function takeStep(context: RunContext): boolean {
  const { services, runPath, run, steps } = context
  const step = steps[run.step]
  if (run.waitsFor) return end(context)
  // A step is not repeated until the contact reacts, or steps that jump back would loop for ever.
  if (!step || run.passed.includes(run.step)) return end(context, 'completed')
  if (!mayGoOn(context)) return false
  const dueAt = nextSlot(context)
  if (dueAt) {
    services.records.set(runPath, { ...run, dueAt, isHeld: undefined })
    return false
  }
  return settle(context, STEPS[step.type].begin(context, step), [...run.passed, run.step])
}

/** The first message after a comment has rules of its own, in `commentRefusal`. */
const isFirstAnswer = ({ commentId, hasSpoken }: FlowRun) => Boolean(commentId && !hasSpoken)

/** Sends the messages of a step and saves the run's new state. Returns whether the next step can follow immediately. */
function settle(context: RunContext, outcome: Outcome, passed: number[]): boolean {
  const { services, workspace, runPath, run, steps, conversationPath, conversation } = context
  const { stop, to, waitsFor, turns, until, usesAi } = outcome
  const say = speechesOf(context, outcome)
  if (stop) return halt(context, stop)
  if (say.length > 0 && !maySay(context, say)) return false

  const now = services.clock.now()
  const next = to === -1 ? steps.length : (to ?? run.step + 1)
  services.records.commit([
    ...sendWrites(services, conversationPath, conversation, say),
    ...(isTalk(context, outcome) ? [unansweredWrite(conversationPath, null)] : []),
    ...(usesAi ? aiUseWrites(services, workspace, 'automations') : []),
    ...(waitsFor ? endWaits(services, conversationPath, waitsFor) : []),
    ...flagWrites(conversationPath, run.waitsFor, waitsFor),
    setRecord(runPath, {
      ...run,
      steps,
      step: waitsFor ? run.step : next,
      passed,
      waitsFor,
      turns,
      followUp: undefined,
      isHeld: undefined,
      dueAt: until ?? new Date(waitsFor ? now + PATIENCE_MS : now),
      hasSpoken: run.hasSpoken || say.length > 0,
    }),
    ...(say.length > 0 && isFirstAnswer(run)
      ? [...answeredWrites(services, workspace, run), ...publicReplyWrites(context)]
      : []),
  ])
  return !waitsFor && !until
}

/**
 * Whether a default reply really answers the contact, by AI or with a question. Most of them only promise that a member
 * will answer soon, so that the conversation still waits for one.
 */
const isTalk = ({ flow, run }: RunContext, { say = [], usesAi, waitsFor }: Outcome): boolean =>
  flow?.trigger.type === 'default_reply' && !run.hasSpoken && say.length > 0 && Boolean(usesAi || waitsFor)

/** Puts the buttons of a waiting step under its last message. */
function speechesOf({ run, runPath, steps }: RunContext, { say = [], waitsFor }: Outcome): Speech[] {
  const step = steps[run.step]
  const buttons = step && waitsFor ? buttonsOf(step) : []
  return say.map((speech, index) => ({
    ...speech,
    text: withoutLinkToken(speech.text),
    ...(buttons.length > 0 &&
      index === say.length - 1 && {
        buttons,
        payloads: buttons.map((_, button) =>
          tapPayload({ runId: idInPath(runPath), step: run.step, button }),
        ),
      }),
  }))
}

/** Why the contact gets no auto-replies, or not this one. */
const silenceOf = ({ services, workspace, flow, conversation }: RunContext): SkipCode | undefined =>
  flow?.enabled ? skipReason(services, workspace, conversation) : 'skipped_flow_gone'

/** Whether the run may continue now. If not, it is postponed or ends, and the thread shows members why. */
function mayGoOn(context: RunContext): boolean {
  const { services, workspace, runPath, run, steps, conversation } = context
  if (isFirstAnswer(run)) {
    const reason = commentRefusal(services, workspace, run)
    if (reason) noteRefusal(services, runPath, run, reason)
    return !reason
  }
  const code = silenceOf(context)
  if (code === 'skipped_paused' && run.hasSpoken) {
    const dueAt = conversation.automationPausedUntil
    services.records.set(runPath, { ...run, steps, waitsFor: undefined, dueAt, isHeld: true })
    return false
  }
  return !code || halt(context, code)
}

/** Whether the messages can be sent now. If not, the run ends. */
function maySay(context: RunContext, say: Speech[]): boolean {
  const { services, run, conversationPath, conversation } = context
  if (say.some(({ text }) => !text)) return halt(context, 'skipped_empty_step')
  if (isFirstAnswer(run)) return true
  const code = sendingObstacle(services, conversationPath, conversation)
  // A reminder that comes too late is dropped without a note in the thread.
  if (code === 'skipped_window_closed' && run.followUp !== undefined) return end(context)
  return !code || halt(context, code)
}

/** Ends a run before it could send everything, and leaves the contact to the members. */
function halt(context: RunContext, code: SkipCode): false {
  leaveUnanswered(context.services, context.conversationPath)
  return stop(context, code)
}

function stop(context: RunContext, code: SkipCode): false {
  noteSkip(context.services, context.conversationPath, context.run.flowId, code)
  return end(context)
}

/** Ends the run, but keeps its record: the buttons of its messages still work. */
function end(context: RunContext, how?: 'completed'): false {
  const { services, workspace, runPath, run, steps, conversationPath } = context
  const counts = how && !run.isCounted
  services.records.commit([
    setRecord(runPath, {
      ...run,
      steps,
      waitsFor: undefined,
      dueAt: undefined,
      isHeld: undefined,
      isCounted: run.isCounted || counts,
    }),
    ...flagWrites(conversationPath, run.waitsFor),
    ...(counts ? countWrite(services, workspace, run.flowId, 'completed') : []),
  ])
  return false
}

import { DAY_MS } from '../../../shared/durations.ts'
import { removeLinkPlaceholder } from '../../../shared/flows/linkPlaceholder.ts'
import { toRecord } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
import { buildMessageWrites, findSendingObstacle } from './buildMessageWrites.ts'
import { buildFailureResolutionWrites, recordFailure } from './comments/failures.ts'
import { findReplyBlockReason } from './comments/findReplyBlockReason.ts'
import { buildCommentReactionWrites } from './comments/publicReply.ts'
import { buildStatsIncrementWrites } from './flowRecords.ts'
import { buildWaitingFlagWrites, buildWaitingRunStopWrites, type FlowRun, RUN_PATH } from './flowRun.ts'
import { loadRunContext, type OutgoingMessage, type RunContext, type StepResult } from './runContext.ts'
import { findSkipReason, type SkipCode, showSkipInThread } from './skips.ts'
import { buildTapPayload, buttonTitlesOf } from './steps/buttons.ts'
import { findNextAllowedTime } from './steps/delay.ts'
import { STEP_HANDLERS } from './steps/stepHandlers.ts'

/** How long a run waits for the contact's reply. The buttons of its messages still work afterwards. */
const REPLY_TIMEOUT_MS = DAY_MS

export const flowJob = (services: Services): Job => ({
  path: RUN_PATH,
  dueAt: (run) => timestampMs(toRecord(run).dueAt) || undefined,
  async run(path) {
    continueRun(services, path)
  },
})

export function continueRun(services: Services, runPath: string): void {
  let context = loadRunContext(services, runPath)
  while (context && executeStep(context)) context = loadRunContext(services, runPath)
}

/**
 * Ends the run and returns false if it can't react to the contact's reply. A pause of auto-replies doesn't end the run.
 * `canContinue` only postpones the run until the pause is over.
 */
export function endUnlessReactable(context: RunContext): boolean {
  const code = findRunSkipReason(context)
  return !code || code === 'skipped_paused' || endWithReason(context, code)
}

export function continueAfterReply(context: RunContext, result: StepResult): void {
  if (result.messages?.length && !canContinue(context)) return
  if (applyStepResult(context, result, [])) continueRun(context.services, context.runPath)
}

/** Returns whether the next step can follow immediately. */
function executeStep(context: RunContext): boolean {
  const { services, runPath, run, steps } = context
  const step = steps[run.step]
  if (run.waitsFor) return endRun(context)
  // Without the check of `passed`, steps that jump back would loop for ever.
  if (!step || run.passed.includes(run.step)) return endRun(context, 'completed')
  if (!canContinue(context)) return false
  const dueAt = findNextAllowedTime(context)
  if (dueAt) {
    services.records.set(runPath, { ...run, dueAt, isHeld: undefined })
    return false
  }
  return applyStepResult(context, STEP_HANDLERS[step.type].execute(context, step), [...run.passed, run.step])
}

/** The first private answer to a comment has rules of its own, in `findReplyBlockReason`. */
const isFirstAnswer = ({ commentId, hasSpoken }: FlowRun) => Boolean(commentId && !hasSpoken)

/** Returns whether the next step can follow immediately. */
function applyStepResult(context: RunContext, result: StepResult, passed: number[]): boolean {
  const { services, workspace, runPath, run, steps, conversationPath, conversation } = context
  const { skipCode, nextStep, waitsFor, turns, resumeAt, usesAi } = result
  const messages = buildMessages(context, result)
  if (skipCode) return endWithReason(context, skipCode)
  if (messages.length > 0 && !canSend(context, messages)) return false

  const now = services.clock.now()
  const next = nextStep === -1 ? steps.length : (nextStep ?? run.step + 1)
  services.records.commit([
    ...buildMessageWrites(services, conversationPath, conversation, messages, isAnswer(context)),
    ...(usesAi ? buildAiUsageWrites(services, workspace, 'automations') : []),
    ...(waitsFor ? buildWaitingRunStopWrites(services, conversationPath, waitsFor) : []),
    ...buildWaitingFlagWrites(conversationPath, run.waitsFor, waitsFor),
    setRecord(runPath, {
      ...run,
      steps,
      step: waitsFor ? run.step : next,
      passed,
      waitsFor,
      turns,
      followUp: undefined,
      isHeld: undefined,
      dueAt: resumeAt ?? new Date(waitsFor ? now + REPLY_TIMEOUT_MS : now),
      hasSpoken: run.hasSpoken || messages.length > 0,
    }),
    ...(messages.length > 0 && isFirstAnswer(run)
      ? [...buildFailureResolutionWrites(services, workspace, run), ...buildCommentReactionWrites(context)]
      : []),
  ])
  return !waitsFor && !resumeAt
}

/**
 * A follow-up such as "Did you get the link?" answers nothing. Neither does a default reply such as "We will answer
 * soon", unless the AI writes it or the contact taps a button.
 */
const isAnswer = ({ flow, run, steps }: RunContext): boolean =>
  run.followUp === undefined &&
  (flow?.trigger.type !== 'default_reply' || steps[run.step]?.type === 'aiReply' || run.tap !== undefined)

function buildMessages(
  { run, runPath, steps }: RunContext,
  { messages = [], waitsFor }: StepResult,
): OutgoingMessage[] {
  const step = steps[run.step]
  const buttons = step && waitsFor ? buttonTitlesOf(step) : []
  return messages.map((message, index) => ({
    ...message,
    text: removeLinkPlaceholder(message.text),
    ...(buttons.length > 0 &&
      index === messages.length - 1 && {
        buttons,
        payloads: buttons.map((_, button) =>
          buildTapPayload({ runId: idInPath(runPath), step: run.step, button }),
        ),
      }),
  }))
}

const findRunSkipReason = ({ services, workspace, flow, conversation }: RunContext): SkipCode | undefined =>
  flow?.enabled ? findSkipReason(services, workspace, conversation) : 'skipped_flow_gone'

/** Returns false if the run can't continue now. It has then been postponed or ended. */
function canContinue(context: RunContext): boolean {
  const { services, workspace, runPath, run, steps, conversation } = context
  if (isFirstAnswer(run)) {
    const reason = findReplyBlockReason(services, workspace, run)
    if (reason) recordFailure(services, runPath, run, reason)
    return !reason
  }
  const code = findRunSkipReason(context)
  if (code === 'skipped_paused' && run.hasSpoken) {
    const dueAt = conversation.automationPausedUntil
    services.records.set(runPath, { ...run, steps, waitsFor: undefined, dueAt, isHeld: true })
    return false
  }
  return !code || endWithReason(context, code)
}

/** Returns false if the messages can't be sent now. The run has then been ended. */
function canSend(context: RunContext, messages: OutgoingMessage[]): boolean {
  const { services, run, conversationPath, conversation } = context
  if (messages.some(({ text }) => !text)) return endWithReason(context, 'skipped_empty_step')
  if (isFirstAnswer(run)) return true
  const code = findSendingObstacle(services, conversationPath, conversation)
  // After the platform's time limit for replies, a follow-up is dropped without a note in the chat.
  if (code === 'skipped_window_closed' && run.followUp !== undefined) return endRun(context)
  return !code || endWithReason(context, code)
}

function endWithReason(context: RunContext, code: SkipCode): false {
  showSkipInThread(context.services, context.conversationPath, context.run.flowId, code)
  return endRun(context)
}

/** Ends the run, but keeps its record: the buttons of its messages still work. */
function endRun(context: RunContext, outcome?: 'completed'): false {
  const { services, workspace, runPath, run, steps, conversationPath } = context
  const isNewlyCompleted = outcome && !run.isCounted
  services.records.commit([
    setRecord(runPath, {
      ...run,
      steps,
      waitsFor: undefined,
      dueAt: undefined,
      isHeld: undefined,
      isCounted: run.isCounted || isNewlyCompleted,
    }),
    ...buildWaitingFlagWrites(conversationPath, run.waitsFor),
    ...(isNewlyCompleted ? buildStatsIncrementWrites(services, workspace, run.flowId, 'completed') : []),
  ])
  return false
}

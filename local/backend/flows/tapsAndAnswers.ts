import type { FlowStep } from '../../../shared/flows/flow.ts'
import { parseAnswer } from '../../../shared/inbox/typedAnswers.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Services } from '../../services.ts'
import { listWaitingRunPaths, runPathOf } from './flowRun.ts'
import { equalsPhrase } from './matchFlow.ts'
import { loadRunContext, type RunContext } from './runContext.ts'
import { continueAfterReply, endUnlessReactable } from './runFlow.ts'
import { showSkipInThread } from './skips.ts'
import { type ButtonRef, buttonTitlesOf, parseTapPayload } from './steps/buttons.ts'
import { STEP_HANDLERS } from './steps/stepHandlers.ts'

const DOUBLE_TAP_MS = 3_000

/** Returns false if the button belongs to no auto-reply, or to one that is paused or deleted. */
export function handleTap(
  services: Services,
  conversationPath: string,
  payload: string,
  title: string,
): boolean {
  const tapped = parseTapPayload(payload)
  const context = tapped && loadRunContext(services, runPathOf(conversationPath, tapped.runId))
  if (!tapped || !context?.flow?.enabled) return false
  continueAfterTap(context, tapped, payload, title)
  return true
}

function continueAfterTap(context: RunContext, tapped: ButtonRef, payload: string, title: string): void {
  const { services, conversationPath, run, steps } = context
  const now = services.clock.now()
  if (run.tap?.payload === payload && now - timestampMs(run.tap.at) < DOUBLE_TAP_MS) return
  if (!endUnlessReactable(context)) return
  const step = steps[tapped.step]
  if (!step || buttonTitlesOf(step)[tapped.button] === undefined) {
    showSkipInThread(services, conversationPath, run.flowId, 'skipped_flow_gone')
    return
  }
  const tap = { payload, at: new Date(now) }
  const tapContext = { ...context, run: { ...run, step: tapped.step, passed: [], tap } }
  const result = STEP_HANDLERS[step.type].handleAnswer?.(tapContext, step, {
    text: title,
    buttonIndex: tapped.button,
  })
  if (result) continueAfterReply(tapContext, result)
}

interface Question {
  context: RunContext
  step: FlowStep
  /** No other auto-reply waits for this contact's answer. */
  isOnlyOne: boolean
}

/**
 * The questions of auto-replies that wait for this contact's answer. Those that wait for a tap on a button come first.
 * If an auto-reply can't go on, for example because a member has turned it off, this ends it for the contact.
 */
export function findOpenQuestions(services: Services, conversationPath: string): Question[] {
  const runPaths = listWaitingRunPaths(services, conversationPath)
  return runPaths.flatMap((runPath) => {
    const context = loadRunContext(services, runPath)
    const step = context && endUnlessReactable(context) && context.steps[context.run.step]
    return step ? [{ context, step, isOnlyOne: runPaths.length === 1 }] : []
  })
}

export function handleAnswer({ context, step, isOnlyOne }: Question, text: string): boolean {
  const button = findButtonByText(step, text, isOnlyOne)
  const result = STEP_HANDLERS[step.type].handleAnswer?.(context, step, { text, buttonIndex: button })
  if (result) continueAfterReply(context, result)
  return Boolean(result)
}

export function handleUnrelatedText({ context, step }: Question, text: string): boolean {
  const result = STEP_HANDLERS[step.type].handleUnrelatedText?.(context, step, text)
  if (result) continueAfterReply(context, result)
  return Boolean(result)
}

/** A "yes" also chooses the only button of the only open question. */
function findButtonByText(step: FlowStep, text: string, isOnlyOne: boolean): number {
  const titles = buttonTitlesOf(step)
  if (isOnlyOne && titles.length === 1 && parseAnswer('yesno', text) === true) return 0
  return titles.findIndex((title) => equalsPhrase(title, text))
}

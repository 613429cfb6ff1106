import type { FlowStep } from '../../../shared/flows/flow.ts'
import { parseAnswer } from '../../../shared/inbox/typedAnswers.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Services } from '../../services.ts'
import { leaveUnanswered } from '../inbox/unanswered.ts'
import { runPathOf, waitingRunPaths } from './flowRun.ts'
import { isSaid } from './matchFlow.ts'
import { contextOf, type RunContext } from './runContext.ts'
import { goOnFrom, mayReact } from './runFlow.ts'
import { noteSkip } from './skips.ts'
import { type ButtonPlace, buttonsOf, readPayload } from './steps/buttons.ts'
import { STEPS } from './steps/steps.ts'

const DOUBLE_TAP_MS = 3_000

/**
 * Handles a tap on a button, even of an old message, while the auto-reply is active. Returns whether the button belongs
 * to an auto-reply.
 */
export function takeTap(
  services: Services,
  conversationPath: string,
  payload: string,
  title: string,
): boolean {
  const offered = readPayload(payload)
  const context = offered && contextOf(services, runPathOf(conversationPath, offered.runId))
  if (context) goOnFromTap(context, offered, payload, title)
  return Boolean(context)
}

function goOnFromTap(context: RunContext, offered: ButtonPlace, payload: string, title: string): void {
  const { services, conversationPath, run, steps } = context
  const now = services.clock.now()
  if (run.tap?.payload === payload && now - timestampMs(run.tap.at) < DOUBLE_TAP_MS) return
  if (!mayReact(context)) {
    leaveUnanswered(services, conversationPath)
    return
  }
  const step = steps[offered.step]
  if (!step || buttonsOf(step)[offered.button] === undefined) {
    noteSkip(services, conversationPath, run.flowId, 'skipped_flow_gone')
    leaveUnanswered(services, conversationPath)
    return
  }
  const tap = { payload, at: new Date(now) }
  const there = { ...context, run: { ...run, step: offered.step, passed: [], tap } }
  const outcome = STEPS[step.type].answer?.(there, step, { text: title, button: offered.button })
  if (outcome) goOnFrom(there, outcome)
}

interface Question {
  context: RunContext
  step: FlowStep
  /** No other step waits for the contact. */
  isAlone: boolean
}

/** The steps that wait for the contact's text, the latest first. */
export function openQuestions(services: Services, conversationPath: string): Question[] {
  const runPaths = waitingRunPaths(services, conversationPath)
  return runPaths.flatMap((runPath) => {
    const context = contextOf(services, runPath)
    const step = context && mayReact(context) && context.steps[context.run.step]
    return step ? [{ context, step, isAlone: runPaths.length === 1 }] : []
  })
}

/** Continues the run if the text answers the question. Returns whether it does. */
export function takeAnswer({ context, step, isAlone }: Question, text: string): boolean {
  const button = buttonMeant(step, text, isAlone)
  const outcome = STEPS[step.type].answer?.(context, step, { text, button })
  if (outcome) goOnFrom(context, outcome)
  return Boolean(outcome)
}

/** Lets the step react to a text that does not answer it. Returns whether it did. */
export function respondTo({ context, step }: Question, text: string): boolean {
  const outcome = STEPS[step.type].respond?.(context, step, text)
  if (outcome) goOnFrom(context, outcome)
  return Boolean(outcome)
}

/**
 * The index of the button that a text stands for: its title, or any yes if there is only one button and no other
 * question.
 */
function buttonMeant(step: FlowStep, text: string, isAlone: boolean): number {
  const titles = buttonsOf(step)
  if (isAlone && titles.length === 1 && parseAnswer('yesno', text) === true) return 0
  return titles.findIndex((title) => isSaid(title, text))
}

import type { FlowButton, FlowStep } from '../../../../shared/flows/flow.ts'
import { newId } from '../../../documents/records.ts'
import type { Outcome, Reply } from '../runContext.ts'

/** The titles of the buttons that a step offers. */
export function buttonsOf(step: FlowStep): string[] {
  switch (step.type) {
    case 'message':
    case 'followUp':
      return step.buttons.map(({ title }) => title)
    case 'followGate':
      return [step.buttonLabel]
    case 'question':
      return [step.yesLabel, step.noLabel].flatMap((title) => title ?? [])
    default:
      return []
  }
}

/** Each button leads somewhere of its own. */
export function followButton({ buttons }: { buttons: FlowButton[] }, { button }: Reply): Outcome | undefined {
  const chosen = buttons[button]
  return chosen && { to: chosen.target }
}

const PAYLOAD = /^tap:([^/]+):(\d+):\w+$/

/**
 * What a tap on a button sends back: which run has offered it, and at which step. No two are alike, so that a double
 * tap is known from a tap on the same question when it comes again.
 */
export const tapPayload = (runId: string, step: number): string => `tap:${runId}:${step}:${newId()}`

export function readPayload(payload: string): { runId: string; position: number } | undefined {
  const [, runId, position] = PAYLOAD.exec(payload) ?? []
  return runId ? { runId, position: Number(position) } : undefined
}

import type { FlowStep } from '../../../../shared/flows/flow.ts'
import { newId } from '../../../documents/records.ts'

export function buttonTitlesOf(step: FlowStep): string[] {
  switch (step.type) {
    case 'message':
    case 'followUp':
      return step.buttons.map(({ title }) => title)
    case 'followGate':
      return [step.buttonLabel]
    case 'question':
      return [step.yesLabel, step.noLabel].flatMap((title) => title ?? [])
    case 'collectEmail':
    case 'aiReply':
    case 'delay':
    case 'condition':
    case 'addTag':
    case 'removeTag':
    case 'setField':
      return []
  }
}

export interface ButtonRef {
  runId: string
  step: number
  button: number
}

const PAYLOAD = /^tap:([^/]+):(\d+):(\d+):\w+$/

/**
 * Each message gets its own payloads, even if it repeats a question. The same payload twice within a moment is
 * therefore a double tap.
 */
export const buildTapPayload = ({ runId, step, button }: ButtonRef): string =>
  `tap:${runId}:${step}:${button}:${newId()}`

export function parseTapPayload(payload: string): ButtonRef | undefined {
  const [, runId, ...numbers] = PAYLOAD.exec(payload) ?? []
  const [step = 0, button = 0] = numbers.map(Number)
  return runId ? { runId, step, button } : undefined
}

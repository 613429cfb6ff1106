import type { StepOf } from '../../../../shared/flows/flow.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { newId, setRecord } from '../../../documents/records.ts'
import { type FlowRun, replaceWrites, runPathOf } from '../flowRun.ts'
import type { RunContext } from '../runContext.ts'
import { buttonOutcome } from './buttonOutcome.ts'
import { buttonsOf } from './buttons.ts'
import { addressOf, speech } from './message.ts'
import type { StepKind } from './stepKind.ts'

/**
 * Sends a reminder later. A copy of the run waits for that, while the run itself goes on. The copy replaces an earlier
 * one for the same contact.
 */
export const followUp: StepKind<StepOf<'followUp'>> = {
  begin(context, step) {
    const { run, steps, services, conversationPath } = context
    if (run.followUp !== run.step) {
      const dueAt = new Date(services.clock.now() + step.delayMinutes * 60_000)
      const copy = { ...run, passed: [], dueAt, followUp: run.step, isCounted: true }
      const isEarlier = ({ flowId, followUp }: FlowRun) => flowId === run.flowId && followUp === run.step
      services.records.commit([
        ...replaceWrites(services, conversationPath, isEarlier),
        setRecord(runPathOf(conversationPath, newId()), copy),
      ])
      return {}
    }
    const links = steps.flatMap((one) => (one.type === 'message' && one.link) || [])
    if (step.onlyIfNoClick && links.some(({ code }) => hasOpened(context, code))) return { to: -1 }
    const say = speech(context, step.text, links[0] && addressOf(context, links[0]))
    return buttonsOf(step).length > 0 ? { say, waitsFor: 'tap' } : { say, to: -1 }
  },
  answer: buttonOutcome,
}

const hasOpened = ({ run, conversation }: RunContext, code: string | null): boolean =>
  code !== null && timestampMs(conversation.clicks[code]) >= timestampMs(run.startedAt)

import type { StepOf } from '../../../../shared/flows/flow.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { newId, setRecord } from '../../../documents/records.ts'
import { buildRunStopWrites, type FlowRun, runPathOf } from '../flowRun.ts'
import type { RunContext } from '../runContext.ts'
import { buttonTitlesOf } from './buttons.ts'
import { jumpToButtonTarget } from './jumpToButtonTarget.ts'
import { buildLinkMessages, resolveLinkUrl } from './message.ts'
import type { StepHandler } from './StepHandler.ts'

/**
 * Sends a message after a delay, while the auto-reply goes on with its next step. For this, the step stores a copy of
 * the `run`, the contact's progress in the auto-reply. The copy waits, and then sends the message.
 */
export const followUp: StepHandler<StepOf<'followUp'>> = {
  execute(context, step) {
    const { run, steps, services, conversationPath } = context
    // This is the run itself. In the copy, `run.followUp` is the index of this step.
    if (run.followUp !== run.step) {
      const dueAt = new Date(services.clock.now() + step.delayMinutes * 60_000)
      const copy = { ...run, passed: [], dueAt, followUp: run.step, isCounted: true }
      const isEarlier = ({ flowId, followUp }: FlowRun) => flowId === run.flowId && followUp === run.step
      services.records.commit([
        ...buildRunStopWrites(services, conversationPath, isEarlier),
        setRecord(runPathOf(conversationPath, newId()), copy),
      ])
      return {}
    }
    const links = steps.flatMap((one) => (one.type === 'message' && one.link) || [])
    if (step.onlyIfNoClick && links.some(({ code }) => hasOpened(context, code))) return { nextStep: -1 }
    const messages = buildLinkMessages(context, step.text, links[0] && resolveLinkUrl(context, links[0]))
    return buttonTitlesOf(step).length > 0 ? { messages, waitsFor: 'tap' } : { messages, nextStep: -1 }
  },
  handleAnswer: jumpToButtonTarget,
}

const hasOpened = ({ run, conversation }: RunContext, code: string | null): boolean =>
  code !== null && timestampMs(conversation.clicks[code]) >= timestampMs(run.startedAt)

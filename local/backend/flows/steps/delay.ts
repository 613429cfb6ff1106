import { MINUTE_MS } from '../../../../shared/durations.ts'
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findDelayEnd } from '../findDelayEnd.ts'
import type { RunContext } from '../runContext.ts'
import type { StepHandler } from './StepHandler.ts'

export const delay: StepHandler<StepOf<'delay'>> = {
  execute({ services, workspace }, step) {
    const resumeAt = findDelayEnd(step, services.clock.now(), timeZoneOf(services.records, workspace))
    return resumeAt ? { resumeAt } : { skipCode: 'skipped_no_send_slot' }
  },
}

/**
 * A run may continue late after a delay, for example because auto-replies were paused. Returns the next time within the
 * hours and weekdays that the delay allows. Undefined if the run may continue now.
 */
export function findNextAllowedTime({ services, workspace, run, steps }: RunContext): Date | undefined {
  const now = services.clock.now()
  const isLate = run.isHeld || now - timestampMs(run.dueAt) > MINUTE_MS
  const step = steps[run.passed.at(-1) ?? -1]
  if (!isLate || step?.type !== 'delay') return undefined
  const allowedAt = findDelayEnd(
    { ...step, amount: 0 },
    now,
    timeZoneOf(services.records, workspace),
    timestampMs(run.dueAt),
  )
  return allowedAt && allowedAt.getTime() > now ? allowedAt : undefined
}

import { MINUTE_MS } from '../../../../shared/durations.ts'
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { endOfWait } from '../endOfWait.ts'
import type { RunContext } from '../runContext.ts'
import type { StepKind } from './stepKind.ts'

export const delay: StepKind<StepOf<'delay'>> = {
  begin({ services, workspace }, step) {
    const until = endOfWait(step, services.clock.now(), zoneIn(services.records, workspace))
    return until ? { until } : { stop: 'skipped_no_send_slot' }
  },
}

/**
 * The next allowed time for a run that continues late after a delay, because a member was writing or the server was
 * down. Undefined if the run may continue now.
 */
export function nextSlot({ services, workspace, run, steps }: RunContext): Date | undefined {
  const now = services.clock.now()
  const isLate = run.isHeld || now - timestampMs(run.dueAt) > MINUTE_MS
  const wait = steps[run.passed.at(-1) ?? -1]
  if (!isLate || wait?.type !== 'delay') return undefined
  const opensAt = endOfWait(
    { ...wait, amount: 0 },
    now,
    zoneIn(services.records, workspace),
    timestampMs(run.dueAt),
  )
  return opensAt && opensAt.getTime() > now ? opensAt : undefined
}

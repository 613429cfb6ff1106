import type { StepOf } from '../../../../shared/flows/flow.ts'
import { endOfWait, zoneIn } from '../sendSlot.ts'
import type { StepKind } from './stepKind.ts'

export const delay: StepKind<StepOf<'delay'>> = {
  begin({ services, workspace }, step) {
    const until = endOfWait(step, services.clock.now(), zoneIn(services, workspace))
    return until ? { until } : { stop: 'skipped_no_send_slot' }
  },
}

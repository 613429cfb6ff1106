import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Services } from '../../services.ts'
import { type FlowRun, runPathOf, runsPath } from './flowRun.ts'
import { continueRun } from './runFlow.ts'

/**
 * Moves the clock forward for a simulation or test, and executes each step of the contact's auto-replies at its time.
 */
export function runDueSteps(services: Services, conversationPath: string, milliseconds: number): void {
  const { clock, records } = services
  const end = clock.now() + milliseconds
  const setClock = (at: number) => clock.advance(Math.max(0, at - clock.now()))
  for (;;) {
    const [next] = records
      .list<FlowRun>(runsPath(conversationPath))
      .filter(({ dueAt }) => dueAt && timestampMs(dueAt) <= end)
      .sort((a, b) => timestampMs(a.dueAt) - timestampMs(b.dueAt))
    if (!next) break
    setClock(timestampMs(next.dueAt))
    continueRun(services, runPathOf(conversationPath, next.id))
  }
  setClock(end)
}

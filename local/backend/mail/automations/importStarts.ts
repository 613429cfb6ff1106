import { timeOf } from '../../../../shared/stored.ts'
import { type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { nextTime } from '../../../nextTime.ts'
import type { RecordServices } from '../../../services.ts'
import { zoneIn } from '../sending/sendingStanding.ts'

/** People whose yes came with an import begin automations little by little: a file may hold thousands. */
const MOST_A_DAY = 500

const pathIn = (workspace: string) => `${workspace}/localMail/importStarts`

const countToday = (records: Records, workspace: string, now: number): number => {
  const { dayEndsAt, count } = records.get<{ dayEndsAt?: unknown; count?: number }>(pathIn(workspace)) ?? {}
  return (timeOf(dayEndsAt)?.getTime() ?? 0) > now ? (count ?? 0) : 0
}

/** How many of them may still begin today. */
export const roomToBegin = ({ records, clock }: RecordServices, workspace: string): number =>
  Math.max(0, MOST_A_DAY - countToday(records, workspace, clock.now()))

/** To commit with those who begin. */
export function startsWrite({ records, clock }: RecordServices, workspace: string, begun: number): Write {
  const now = clock.now()
  return setRecord(pathIn(workspace), {
    dayEndsAt: nextTime(now, zoneIn(records, workspace), { hour: 0, minute: 0 }, () => true),
    count: countToday(records, workspace, now) + begun,
  })
}

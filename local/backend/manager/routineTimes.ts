import type { RoutineSchedule } from '../../../shared/manager/routines.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { nextTime } from '../../nextTime.ts'
import type { RecordServices } from '../../services.ts'
import { zoneIn } from '../../zoneIn.ts'

const FITS: Record<RoutineSchedule['kind'], (day: Date, schedule: RoutineSchedule) => boolean> = {
  daily: () => true,
  weekdays: (day) => day.getDay() !== 0 && day.getDay() !== 6,
  weekly: (day, { weekday }) => day.getDay() === weekday,
  monthly: (day, schedule) => day.getDate() === schedule.day,
}

/** Saves the time zone for which the routines are planned, unless one is saved. */
export function noteZone(services: RecordServices, workspace: string): Write {
  const { routineZone = zoneIn(services.records, workspace) } = services.records.get(workspace) ?? {}
  return mergeRecord(workspace, { routineZone })
}

/** The next run, in the workspace's time zone. */
export const nextRoutineTime = (
  services: RecordServices,
  workspace: string,
  schedule: RoutineSchedule,
): Date =>
  nextTime(services.clock.now(), zoneIn(services.records, workspace), schedule, (day) =>
    FITS[schedule.kind](day, schedule),
  )

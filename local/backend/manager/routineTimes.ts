import type { RoutineSchedule } from '../../../shared/manager/routines.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { findNextTime } from '../../findNextTime.ts'
import type { RecordServices } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'

const RUNS_ON: Record<RoutineSchedule['kind'], (day: Date, schedule: RoutineSchedule) => boolean> = {
  daily: () => true,
  weekdays: (day) => day.getDay() !== 0 && day.getDay() !== 6,
  weekly: (day, { weekday }) => day.getDay() === weekday,
  monthly: (day, schedule) => day.getDate() === schedule.day,
}

/**
 * Stores `routineZone`, the time zone for which the workspace's routines are scheduled. If the workspace has another
 * time zone by now, the old `routineZone` stays: the difference makes `routineZoneJob` reschedule the routines.
 */
export function buildRoutineZoneWrite(services: RecordServices, workspace: string): Write {
  const { routineZone = timeZoneOf(services.records, workspace) } = services.records.get(workspace) ?? {}
  return mergeRecord(workspace, { routineZone })
}

export const findNextRoutineTime = (
  services: RecordServices,
  workspace: string,
  schedule: RoutineSchedule,
): Date =>
  findNextTime(services.clock.now(), timeZoneOf(services.records, workspace), schedule, (day) =>
    RUNS_ON[schedule.kind](day, schedule),
  )

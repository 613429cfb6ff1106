import type { RoutineSchedule } from '../../../../../shared/manager/routines.ts'
import type { T } from '../../../i18n/useT.ts'
import { pad2 } from '../../../utils/pad2.ts'

/** Example: "Every Thu at 08:00". */
export const routineWhenText = (t: T, { kind, hour, minute, weekday, day }: RoutineSchedule): string =>
  t(`manager.routine.when.${kind}`, {
    time: `${pad2(hour)}:${pad2(minute)}`,
    day: t(`flows.weekday.${weekday}`),
    n: day,
  })

/*
 * Lists the scheduled routines of a workspace by their next run, and saves, deletes or runs them
 * through server operations. Forms use the flat `RoutineFields`: `toRoutineFields` flattens a
 * stored routine, and `saveRoutine` nests the schedule again before sending it.
 */
import { useMemo } from 'react'
import type { RoutineSettings } from '../../../../shared/manager/operations.ts'
import {
  type ManagerRoutine,
  normalizeRoutine,
  type RoutineSchedule,
  routineEmailsUser,
} from '../../../../shared/manager/routines.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { MANAGER_TIMEOUT_MS } from './threads.ts'

export function useManagerRoutines(wsId: string | null | undefined) {
  const live = useLiveList(wsId ?? '', () => wsCollection(wsId as string, 'managerRoutines'), {
    label: '[manager routines] listener',
    toItem: normalizeRoutine,
  })
  const items = useMemo(
    () => live.items.toSorted((a, b) => toSortableTime(a.nextRunAt) - toSortableTime(b.nextRunAt)),
    [live.items],
  )
  return { ...live, items }
}

/**
 * Routines without a next run go to the end. Two of them differ by 0 and so keep their order.
 */
const toSortableTime = (nextRunAt: Date | undefined) => nextRunAt?.getTime() ?? Number.MAX_SAFE_INTEGER

export interface RoutineFields extends RoutineSchedule, RoutineSettings {}

/**
 * A routine without an `enabled` value counts as enabled. `email` depends on the given member, not
 * just on the routine.
 */
export const toRoutineFields = (routine: ManagerRoutine, uid: string): RoutineFields => ({
  ...routine.schedule,
  name: routine.name,
  prompt: routine.prompt,
  email: routineEmailsUser(routine, uid),
  enabled: routine.enabled !== false,
})

/**
 * Whatever is not named here ends up in `schedule`, so a new field that isn't part of the schedule
 * must be named too.
 */
export const saveRoutine = (
  wsId: string,
  routineId: string | undefined,
  { name, prompt, email, enabled, ...schedule }: RoutineFields,
): Promise<void> => managerSaveRoutine({ wsId, routineId, name, prompt, schedule, email, enabled })

const managerSaveRoutine = serverOperation('managerSaveRoutine')
export const managerDeleteRoutine = serverOperation('managerDeleteRoutine')
export const managerRunRoutine = serverOperation('managerRunRoutine', { timeout: MANAGER_TIMEOUT_MS })

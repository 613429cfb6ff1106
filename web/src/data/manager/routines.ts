import { useMemo } from 'react'
import type { RoutineSettings } from '../../../../shared/manager/operations.ts'
import {
  type ManagerRoutine,
  normalizeRoutine,
  type RoutineSchedule,
  routineEmailsUser,
} from '../../../../shared/manager/routines.ts'
import { createReader, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { withRetry } from '../../services/withRetry.ts'
import { wsCollection, wsDocument } from '../../services/wsRecords.ts'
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

const toSortableTime = (nextRunAt: Date | undefined) => nextRunAt?.getTime() ?? Number.MAX_SAFE_INTEGER

export interface RoutineFields extends RoutineSchedule, RoutineSettings {}

export const toRoutineFields = (routine: ManagerRoutine, uid: string): RoutineFields => ({
  ...routine.schedule,
  name: routine.name,
  prompt: routine.prompt,
  email: routineEmailsUser(routine, uid),
  enabled: routine.enabled !== false,
})

const managerSaveRoutine = serverOperation('managerSaveRoutine', { withRetry })

export const readRoutine = (wsId: string, routineId: string): Promise<ManagerRoutine | null> =>
  readFromServer(wsDocument(wsId, 'managerRoutines', routineId), createReader(normalizeRoutine))

/** If the routine does not exist, `change` gets null, and a new routine with this `id` is created. */
export async function saveRoutine(
  wsId: string,
  id: string,
  uid: string,
  change: (stored: RoutineFields | null) => RoutineFields,
): Promise<void> {
  const stored = await readRoutine(wsId, id)
  const { name, prompt, email, enabled, ...schedule } = change(stored && toRoutineFields(stored, uid))
  const idField = stored ? { routineId: id } : { attemptId: id }
  await managerSaveRoutine({ wsId, ...idField, name, prompt, schedule, email, enabled })
}

export const managerDeleteRoutine = serverOperation('managerDeleteRoutine', { withRetry })
export const managerRunRoutine = serverOperation('managerRunRoutine', {
  withRetry,
  timeout: MANAGER_TIMEOUT_MS,
})

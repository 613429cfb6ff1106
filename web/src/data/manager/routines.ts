import { collection } from 'firebase/firestore'
import { useMemo } from 'react'
import { normalizeRoutine, type RoutineSchedule } from '../../../../shared/manager/routines.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { MANAGER_TIMEOUT_MS } from './threads.ts'

/** The soonest first; those without a next run come last. */
export function useManagerRoutines(wsId: string | null | undefined) {
  const live = useLiveQuery(
    wsId ?? '',
    () => collection(db, 'workspaces', wsId as string, 'managerRoutines'),
    {
      failure: '[manager routines] listener',
      toItem: normalizeRoutine,
    },
  )
  const items = useMemo(
    () => live.items.toSorted((a, b) => timeOfNext(a.nextRunAt) - timeOfNext(b.nextRunAt)),
    [live.items],
  )
  return { ...live, items }
}

const timeOfNext = (at: Date | undefined) => at?.getTime() ?? Number.MAX_SAFE_INTEGER

interface SavedRoutine {
  wsId: string
  /** Missing for a new one. */
  routineId?: string
  /** A new one's id: a second try after a lost answer makes no second routine. */
  attemptId?: string
  name: string
  prompt: string
  schedule: RoutineSchedule
  /** Whether the caller gets each answer by e-mail; the others keep what they chose. */
  email: boolean
  enabled: boolean
}

interface RoutineRef {
  wsId: string
  routineId: string
}

export const managerSaveRoutine = serverOperation<SavedRoutine>('managerSaveRoutine')
export const managerDeleteRoutine = serverOperation<RoutineRef>('managerDeleteRoutine')
/** The new chat gets the `attemptId` as its id, so that a second try after a lost answer asks nothing twice. */
export const managerRunRoutine = serverOperation<RoutineRef & { attemptId: string }, { threadId: string }>(
  'managerRunRoutine',
  { timeout: MANAGER_TIMEOUT_MS },
)

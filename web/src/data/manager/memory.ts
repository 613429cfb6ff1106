import { collection } from 'firebase/firestore'
import { useMemo } from 'react'
import { normalizeMemory } from '../../../../shared/manager/memory.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { db } from '../../services/database.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

/** All that the agent remembers, the oldest first. */
export function useManagerMemory(wsId: string | null | undefined) {
  const live = useLiveQuery(wsId ?? '', () => collection(db, 'workspaces', wsId as string, 'managerMemory'), {
    failure: '[manager memory] listener',
    toItem: normalizeMemory,
  })
  const items = useMemo(
    () => live.items.toSorted((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt)),
    [live.items],
  )
  return { ...live, items }
}

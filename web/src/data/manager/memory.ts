import { collection, doc, serverTimestamp, writeBatch } from 'firebase/firestore'
import { useMemo } from 'react'
import { normalizeMemory } from '../../../../shared/manager/memory.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

const memoryOf = (wsId: string) => collection(db, 'workspaces', wsId, 'managerMemory')

/** All that the agent remembers, the oldest first. */
export function useManagerMemory(wsId: string | null | undefined) {
  const live = useLiveQuery(wsId ?? '', () => memoryOf(wsId as string), {
    failure: '[manager memory] listener',
    toItem: normalizeMemory,
  })
  const items = useMemo(
    () => live.items.toSorted((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt)),
    [live.items],
  )
  return { ...live, items }
}

export interface MemoryChanges {
  /** The ids of the lines that go. */
  forgotten?: string[]
  /** The texts of new ones. */
  added?: string[]
}

/** Forgets and adds on a member's behalf, all of it or nothing. */
export async function changeMemory(wsId: string, uid: string, changes: MemoryChanges): Promise<void> {
  const { forgotten = [], added = [] } = changes
  if (forgotten.length + added.length === 0) return
  const batch = writeBatch(db)
  for (const id of forgotten) batch.delete(doc(memoryOf(wsId), id))
  // Lines of the same moment stand in the order of their ids.
  const ids = added.map(() => doc(memoryOf(wsId)).id).sort()
  for (const [index, text] of added.entries()) {
    const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
    batch.set(doc(memoryOf(wsId), ids[index]), { text, source: null, createdBy: uid, createdAt, updatedAt })
  }
  await delivered(batch.commit())
}

import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { useMemo } from 'react'
import { type ManagerMemory, normalizeMemory } from '../../../../shared/manager/memory.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { runServerTransaction } from '../../services/changeDocument.ts'
import { delivered } from '../../services/delivered.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const memoryOf = (wsId: string) => wsCollection(wsId, 'managerMemory')

/** Live list of all facts that the agent remembers, the oldest first. */
export function useManagerMemory(wsId: string | null | undefined) {
  const live = useLiveList(wsId ?? '', () => memoryOf(wsId as string), {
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
  forgotten?: Pick<ManagerMemory, 'id' | 'text'>[]
  added?: string[]
}

/**
 * Deletes and adds facts in one transaction. A fact whose text has changed meanwhile is not deleted. The ids of new
 * facts begin with `changeId`, so that a retry adds nothing twice.
 */
export async function changeMemory(
  wsId: string,
  uid: string,
  changeId: string,
  { forgotten = [], added = [] }: MemoryChanges,
): Promise<void> {
  const lines = memoryOf(wsId)
  await runServerTransaction(async (transaction) => {
    const gone = await Promise.all(
      forgotten.map(async ({ id, text }) => {
        const line = await transaction.get(doc(lines, id))
        return normalizeMemory(line.data(), id).text === text ? [line.ref] : []
      }),
    )
    for (const line of gone.flat()) transaction.delete(line)
    for (const [index, text] of added.entries()) {
      const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
      // Facts with the same time are sorted by id, so the index is padded.
      const line = doc(lines, `${changeId}.${String(index).padStart(3, '0')}`)
      // `source` is null for facts that a member has added.
      transaction.set(line, { text, source: null, createdBy: uid, createdAt, updatedAt })
    }
  })
}

export async function forgetMemory(wsId: string, memoryId: string): Promise<void> {
  await delivered(deleteDoc(doc(memoryOf(wsId), memoryId)))
}

import { deleteDoc, doc, serverTimestamp } from 'firebase/firestore'
import { useMemo } from 'react'
import { type ManagerMemory, normalizeMemory } from '../../../../shared/manager/memory.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { runServerTransaction } from '../../services/changeDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const memoryOf = (wsId: string) => wsCollection(wsId, 'managerMemory')

export function useManagerMemory(wsId: string | null | undefined) {
  const live = useLiveList(wsId ?? '', () => memoryOf(wsId as string), {
    label: '[manager memory] listener',
    toItem: normalizeMemory,
  })
  const items = useMemo(
    () => live.items.toSorted((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt)),
    [live.items],
  )
  return { ...live, items }
}

export interface MemoryChanges {
  deleted?: Pick<ManagerMemory, 'id' | 'text'>[]
  added?: string[]
}

/**
 * Deletes and adds facts that the agent remembers. A fact whose text has changed meanwhile is not deleted. A retry must
 * have the same `changeId`, so that it adds nothing twice.
 */
export async function changeMemory(
  wsId: string,
  uid: string,
  changeId: string,
  { deleted = [], added = [] }: MemoryChanges,
): Promise<void> {
  const facts = memoryOf(wsId)
  await runServerTransaction(async (transaction) => {
    const deletedFacts = await Promise.all(
      deleted.map(async ({ id, text }) => {
        const fact = await transaction.get(doc(facts, id))
        return normalizeMemory(fact.data(), id).text === text ? [fact.ref] : []
      }),
    )
    for (const fact of deletedFacts.flat()) transaction.delete(fact)
    for (const [index, text] of added.entries()) {
      const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
      // Facts with the same time are sorted by id, so the index is padded.
      const fact = doc(facts, `${changeId}.${String(index).padStart(3, '0')}`)
      transaction.set(fact, { text, source: null, createdBy: uid, createdAt, updatedAt })
    }
  })
}

export async function deleteMemory(wsId: string, memoryId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(memoryOf(wsId), memoryId)))
}

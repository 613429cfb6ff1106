/*
 * Keeps the texts that the manager remembers for a workspace. The hook lists them from old to new,
 * and members add or delete single ones or change several in one batch. Both ways of adding build
 * the record with `buildMemory`.
 */
import { deleteDoc, doc, serverTimestamp, writeBatch } from 'firebase/firestore'
import { useMemo } from 'react'
import { normalizeMemory } from '../../../../shared/manager/memory.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { db } from '../../services/database.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const memoryOf = (wsId: string) => wsCollection(wsId, 'managerMemory')

export function useManagerMemory(wsId: string | null | undefined) {
  const live = useLiveList(wsId ?? '', () => memoryOf(wsId as string), {
    label: '[manager memory] listener',
    toItem: normalizeMemory,
  })
  // Sorts a copy, because `live.items` is also the memo's dependency and must stay unchanged.
  const items = useMemo(
    () => live.items.toSorted((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt)),
    [live.items],
  )
  return { ...live, items }
}

/** Written by a member. The agent sets `source` itself. */
const buildMemory = (text: string, uid: string) => ({ text, source: null, createdBy: uid })

export const addMemory = (wsId: string, text: string, uid: string): Promise<string> =>
  addDocument(memoryOf(wsId), buildMemory(text, uid))

export const deleteMemory = (wsId: string, memoryId: string): Promise<void> =>
  waitForDelivery(deleteDoc(doc(memoryOf(wsId), memoryId)))

export interface MemoryChanges {
  deletedIds: string[]
  added: string[]
}

/**
 * A batch is atomic, so the deletions and additions take effect together or not at all.
 */
export async function changeMemory(
  wsId: string,
  uid: string,
  { deletedIds, added }: MemoryChanges,
): Promise<void> {
  const memories = memoryOf(wsId)
  const batch = writeBatch(db)
  for (const id of deletedIds) batch.delete(doc(memories, id))
  // Calling `doc` without an id only generates a random one and writes nothing. All lines added
  // here share it as their prefix.
  const idPrefix = doc(memories).id
  // The padding makes the order of the ids match that of the lines: index 2 ends in "002" and 10
  // in "010", whereas "10" would sort before "2".
  for (const [index, text] of added.entries()) {
    const times = { createdAt: serverTimestamp(), updatedAt: serverTimestamp() }
    // The added lines get the same time, and are then sorted by id.
    const id = `${idPrefix}${String(index).padStart(3, '0')}`
    batch.set(doc(memories, id), { ...buildMemory(text, uid), ...times })
  }
  await waitForDelivery(batch.commit())
}

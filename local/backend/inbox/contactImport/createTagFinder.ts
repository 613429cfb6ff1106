/*
 * Turns tag names into tag ids, with case and outer spaces ignored. `createTagFinder` keeps the
 * ids of new tags in memory between calls and leaves their writes to the caller.
 */
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { newId, type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

const keyOf = (name: string) => name.trim().toLowerCase()

const byName: KeyOf = ({ name }) => keyOf(name?.stringValue ?? '')

/** The returned function turns tag names into ids. For names without a tag, it adds a new tag to `writes`. */
export function createTagFinder(records: Records, workspace: string, createdBy: string, createdAt: Date) {
  const newIds = new Map<string, string>()
  return (names: readonly string[], writes: Write[]): string[] => {
    const ids = names.map((name) => {
      const key = keyOf(name)
      const knownId =
        newIds.get(key) ?? records.find(collectionPath(workspace, 'tags'), byName, key, 1)[0]?.id
      if (knownId) return knownId
      const id = newId()
      // Later names with this key get the same id, though the tag may still be an unsaved write:
      // "VIP", then " vip ", adds one tag.
      newIds.set(key, id)
      const tag = { name, folder: '', color: 'slate', createdBy, createdAt, updatedAt: createdAt }
      writes.push(setRecord(recordPath(workspace, 'tags', id), tag))
      return id
    })
    // Two spellings of one tag give its id once.
    return [...new Set(ids)]
  }
}

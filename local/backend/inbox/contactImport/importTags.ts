/*
 * Turns tag names into tag ids. The workspace's tags are read once into a map, which the returned
 * function consults and extends, so calls for the same import should share one such function.
 */
import { normalizeTag } from '../../../../shared/inbox/tag.ts'
import { newId, type Records, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

const keyOf = (name: string) => name.trim().toLowerCase()

/** Finds the tags of a workspace by their names, and makes those that are missing. */
export function importTags(records: Records, workspace: string, createdBy: string, createdAt: Date) {
  const ids = new Map(
    records
      .list(`${workspace}/tags`)
      .map((stored) => [keyOf(normalizeTag(stored, stored.id).name), stored.id]),
  )
  return (names: readonly string[], writes: Write[]): string[] => {
    const found = names.map((name) => {
      const known = ids.get(keyOf(name))
      if (known) return known
      const id = newId()
      // Later names that differ just in case or outer spaces, such as `VIP` and `vip`, now reuse
      // this id instead of making a second tag.
      ids.set(keyOf(name), id)
      const tag = { name, folder: '', color: 'slate', createdBy, createdAt, updatedAt: createdAt }
      writes.push(setRecord(`${workspace}/tags/${id}`, tag))
      return id
    })
    // Two spellings in `names` can lead to the same id.
    return [...new Set(found)]
  }
}

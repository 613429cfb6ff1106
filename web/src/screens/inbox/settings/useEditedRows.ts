import type { RecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { readUnsaved, useUnsavedIds } from '../../../services/unsaved.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { sortedBy } from '../../../services/useWsCollection.ts'

/**
 * Adds deleted records back to the list, as long as this device has unsaved changes to them. The person can then save
 * them as new records, or discard them.
 */
export function useEditedRows<Item extends { id: string }>(
  uid: string,
  keyPrefix: string,
  list: LiveList<Item>,
  sortKey: keyof Item,
) {
  const editedIds = useUnsavedIds(uid, keyPrefix)
  const deleted = editedIds.flatMap((id) => {
    if (!list.isCurrent || list.items.some((item) => item.id === id)) return []
    const before = readUnsaved<RecordEdit<Item>>(uid, `${keyPrefix}${id}`)?.before
    return before ? { ...before, id } : []
  })
  return {
    rows: deleted.length > 0 ? { ...list, items: sortedBy([...list.items, ...deleted], sortKey) } : list,
    editedIds,
    isDeleted: (id: string) => deleted.some((item) => item.id === id),
  }
}

import { useState } from 'react'

/**
 * The ids of the records that were added or changed on this screen. `ShortList` shows them even if they are not among
 * the first ones.
 */
export function useChangedIds(): [changedIds: string[], addChangedId: (id: string) => void] {
  const [changedIds, setChangedIds] = useState<string[]>([])
  return [changedIds, (id) => setChangedIds((ids) => [...ids, id])]
}

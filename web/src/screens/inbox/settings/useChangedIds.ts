import { useState } from 'react'

/** The ids of records that were added or changed on this screen. `ShortList` always shows them. */
export function useChangedIds(): [changedIds: string[], addChangedId: (id: string) => void] {
  const [changedIds, setChangedIds] = useState<string[]>([])
  return [changedIds, (id) => setChangedIds((ids) => [...ids, id])]
}

import { useState } from 'react'

/** `ShortList` always shows the records that were added or changed on this screen. */
export function useChangedIds(): [changedIds: string[], addChangedId: (id: string) => void] {
  const [changedIds, setChangedIds] = useState<string[]>([])
  return [changedIds, (id) => setChangedIds((ids) => [...ids, id])]
}

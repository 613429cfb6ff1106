import { useState } from 'react'

export function useChangedIds(): [changedIds: string[], addChangedId: (id: string) => void] {
  const [changedIds, setChangedIds] = useState<string[]>([])
  return [changedIds, (id) => setChangedIds((ids) => [...ids, id])]
}

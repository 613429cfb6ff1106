import { useState } from 'react'

/** The ids of records that were added or changed on this screen. `ShortList` always shows them. */
export function useChangedIds(): [touched: string[], touch: (id: string) => void] {
  const [touched, setTouched] = useState<string[]>([])
  return [touched, (id) => setTouched((ids) => [...ids, id])]
}

import { useState } from 'react'

/** The ids of what was added or changed here, which stays in sight in a list that shows only its beginning. */
export function useTouched(): [touched: string[], touch: (id: string) => void] {
  const [touched, setTouched] = useState<string[]>([])
  return [touched, (id) => setTouched((ids) => [...ids, id])]
}

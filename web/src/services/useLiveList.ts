import { useEffect, useState } from 'react'

export type ListenToList<Item> = (
  key: string,
  onItems: (items: Item[]) => void,
  onError: () => void,
) => () => void

const NONE: never[] = []

/** The live list of any listening function, for the current key only. */
export function useLiveList<Item>(listen: ListenToList<Item>, key: string | null | undefined): Item[] {
  const [last, setLast] = useState<{ key: string; items: Item[] }>()

  useEffect(() => {
    if (!key) return
    return listen(
      key,
      (items) => setLast({ key, items }),
      () => setLast({ key, items: [] }),
    )
  }, [listen, key])

  return key && last?.key === key ? last.items : NONE
}

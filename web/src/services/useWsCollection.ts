import { orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import { parseText, toRecord } from '../../../shared/stored.ts'
import { intlLocale } from '../i18n/intlLocale.ts'
import { type LiveList, useLiveList } from './useLiveList.ts'
import { type WsCollectionName, wsCollection } from './wsRecords.ts'

export interface WsCollection<Item> extends LiveList<Item> {
  byId: Record<string, Item>
}

/** An item's `id` is the stored field `id` if there is one, otherwise the document's id. */
export function useWsCollection<Item extends { id: string }>(
  wsId: string | null | undefined,
  name: WsCollectionName,
  toItem: (stored: unknown, id: string) => Item,
  orderField?: keyof Item & string,
): WsCollection<Item> {
  const live = useLiveList<Item>(
    wsId ? `${wsId}|${name}|${orderField ?? ''}` : '',
    () => {
      const all = wsCollection(wsId as string, name)
      return orderField ? query(all, orderBy(orderField)) : all
    },
    {
      label: `[${name}] listener`,
      toItem: (stored, id) => toItem(stored, parseText(toRecord(stored).id) || id),
    },
  )
  const items = useMemo(
    () => (orderField ? sortedBy(live.items, orderField) : live.items),
    [live.items, orderField],
  )
  const byId = useMemo(() => Object.fromEntries(items.map((item) => [item.id, item])), [items])
  return { ...live, items, byId }
}

/** Sorts by the rules of the person's language. The database sorts all capital letters before "a". */
function sortedBy<Item>(items: Item[], field: keyof Item): Item[] {
  const { compare } = new Intl.Collator(intlLocale(), { numeric: true })
  return items.toSorted((a, b) => compare(String(a[field]), String(b[field])))
}

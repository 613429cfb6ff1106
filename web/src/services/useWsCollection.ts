import { collection, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import { recordOf, textOf } from '../../../shared/stored.ts'
import { db } from './database.ts'
import { type LiveQuery, useLiveQuery } from './useLiveQuery.ts'

export interface WsCollection<Item> extends LiveQuery<Item> {
  byId: Record<string, Item>
}

/** The live list of one collection of a workspace. A stored field named `id` wins over the document's id. */
export function useWsCollection<Item extends { id: string }>(
  wsId: string | null | undefined,
  name: string,
  toItem: (stored: unknown, id: string) => Item,
  orderField?: string,
): WsCollection<Item> {
  const live = useLiveQuery<Item>(
    wsId ? `${wsId}|${name}|${orderField ?? ''}` : '',
    () => {
      const all = collection(db, 'workspaces', wsId as string, name)
      return orderField ? query(all, orderBy(orderField)) : all
    },
    {
      failure: `[${name}] listener`,
      toItem: (stored, id) => toItem(stored, textOf(recordOf(stored).id) || id),
    },
  )
  const byId = useMemo(() => Object.fromEntries(live.items.map((item) => [item.id, item])), [live.items])
  return { ...live, byId }
}

import { collection, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import { db } from './firebase.ts'
import { type LiveQuery, useLiveQuery } from './useLiveQuery.ts'

export interface WsCollection<Item> extends LiveQuery<Item> {
  byId: Record<string, Item>
}

/** The live list of one collection of a workspace. A stored field named `id` wins over the document's id. */
export function useWsCollection<Item extends { id: string }>(
  wsId: string | null | undefined,
  name: string,
  orderField?: string,
): WsCollection<Item> {
  const live = useLiveQuery<Item>(
    wsId ? `${wsId}|${name}|${orderField ?? ''}` : '',
    () => {
      const all = collection(db, 'workspaces', wsId as string, name)
      return orderField ? query(all, orderBy(orderField)) : all
    },
    { failure: `[${name}] listener`, toItem: (data, id) => ({ id, ...data }) as Item },
  )
  const byId = useMemo(() => Object.fromEntries(live.items.map((item) => [item.id, item])), [live.items])
  return { ...live, byId }
}

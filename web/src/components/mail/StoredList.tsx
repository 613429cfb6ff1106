import type { ReactNode } from 'react'
import type { LiveQuery } from '../../services/useLiveQuery.ts'
import { WaitForServer } from '../ui/WaitForServer.tsx'

interface StoredListProps<Item> {
  list: LiveQuery<Item>
  /** What stands there when there are none. */
  empty: string
  className: string
  children: (item: Item) => ReactNode
}

/** E-mails of the workspace, whatever each of them looks like. */
export function StoredList<Item extends { id: string }>({
  list,
  empty,
  className,
  children,
}: StoredListProps<Item>) {
  const { items, loading } = list
  if (loading) return <WaitForServer of={list} />
  if (items.length === 0) return <p className="bm-muted">{empty}</p>
  return (
    <ul className={className}>
      {items.map((item) => (
        <li key={item.id}>{children(item)}</li>
      ))}
    </ul>
  )
}

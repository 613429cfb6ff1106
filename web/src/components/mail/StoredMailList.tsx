import type { ReactNode } from 'react'
import type { LiveList } from '../../services/useLiveList.ts'
import { LoadingOrError } from '../ui/LoadingOrError.tsx'

interface StoredMailListProps<Item> {
  list: LiveList<Item>
  emptyText: string
  className: string
  children: (item: Item) => ReactNode
}

export function StoredMailList<Item extends { id: string }>({
  list,
  emptyText,
  className,
  children,
}: StoredMailListProps<Item>) {
  const { items, loading } = list
  if (loading) return <LoadingOrError list={list} />
  if (items.length === 0) return <p className="bm-muted">{emptyText}</p>
  return (
    <ul className={className}>
      {items.map((item) => (
        <li key={item.id}>{children(item)}</li>
      ))}
    </ul>
  )
}

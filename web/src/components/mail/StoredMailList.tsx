/*
 * Renders each item of a live list through `children`, and leaves an empty list to
 * `LoadingOrError`, with `emptyText` as its content.
 */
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
  const { items } = list
  // Tests the items before anything else, so those that have arrived stay visible whatever else
  // `list` reports.
  if (items.length === 0) {
    return (
      <LoadingOrError list={list}>
        <p className="bm-muted">{emptyText}</p>
      </LoadingOrError>
    )
  }
  return (
    <ul className={className}>
      {items.map((item) => (
        <li key={item.id}>{children(item)}</li>
      ))}
    </ul>
  )
}

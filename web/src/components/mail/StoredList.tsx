import type { ReactNode } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import type { LiveQuery } from '../../services/useLiveQuery.ts'
import { Message } from '../ui/Message.tsx'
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
  const { t } = useT()
  const { items, loading, error } = list
  if (loading) return <WaitForServer />
  if (error) return <Message tone="danger">{errorText(t, error)}</Message>
  if (items.length === 0) return <p className="bm-muted">{empty}</p>
  return (
    <ul className={className}>
      {items.map((item) => (
        <li key={item.id}>{children(item)}</li>
      ))}
    </ul>
  )
}

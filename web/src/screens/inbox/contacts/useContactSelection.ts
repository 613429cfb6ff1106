import { useCallback, useMemo, useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'

const NOBODY: ReadonlySet<string> = new Set()

/** Pass all contacts, not only those that match a filter: a contact that is not in `contacts` counts as deleted. */
export function useContactSelection(contacts: readonly Conversation[]) {
  const [ids, select] = useState<string[]>([])

  const toggle = useCallback(
    (id: string) => select((all) => (all.includes(id) ? all.filter((one) => one !== id) : [...all, id])),
    [],
  )

  const selected = useMemo(() => {
    if (ids.length === 0) return NOBODY
    const existing = new Set(contacts.map(({ id }) => id))
    return new Set(ids.filter((id) => existing.has(id)))
  }, [ids, contacts])

  return { selected, select, toggle }
}

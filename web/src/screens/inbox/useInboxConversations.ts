import { useMemo, useState } from 'react'
import { useConversations } from '../../data/inbox/conversations.ts'

/** How many the inbox asks for at first, and how many it tries to list. */
const INBOX_PAGE_START = 300
const INBOX_PAGE_MAX = 4800

/**
 * The latest conversations. Contacts who are known by e-mail alone have none: where they fill what was asked for,
 * more is asked for. Until that has come, what was there stays.
 */
export function useInboxConversations(wsId: string) {
  const [max, setMax] = useState(INBOX_PAGE_START)
  const live = useConversations(wsId, max, { metadata: false })
  const [stored, setStored] = useState(live)
  if (!live.loading && live !== stored && live.items !== stored.items) setStored(live)

  const { items } = live.loading ? stored : live
  const listed = useMemo(() => items.filter(({ platform }) => platform !== 'email'), [items])
  const isFull = !live.loading && items.length === max
  const needsMore = isFull && listed.length < INBOX_PAGE_START && max < INBOX_PAGE_MAX
  if (needsMore) setMax(max * 2)
  return { listed, loading: live.loading || needsMore }
}

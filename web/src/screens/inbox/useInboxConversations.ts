import { useMemo, useState } from 'react'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { useConversations, useUnreadConversations } from '../../data/inbox/conversations.ts'

/** How many the inbox asks for at first, and how many it tries to list. */
const INBOX_PAGE_START = 300
const INBOX_PAGE_MAX = 4800

/**
 * The latest conversations. Contacts who are known by e-mail alone have none: where they fill what was asked for,
 * more is asked for. Until that has come, what was there stays. Whoever is unread is among them, however long ago they
 * wrote: the menu tells of them too.
 */
export function useInboxConversations(wsId: string) {
  const [max, setMax] = useState(INBOX_PAGE_START)
  const { items, loading, isKnown, error } = useConversations(wsId, max, {
    metadata: false,
    // The device knows those that fewer were asked for, and only the server whether there are more.
    least: max > INBOX_PAGE_START ? max : undefined,
  })
  const found = useMemo(() => items.filter(({ platform }) => platform !== 'email'), [items])
  const needsMore =
    !loading && items.length === max && found.length < INBOX_PAGE_START && max < INBOX_PAGE_MAX
  if (needsMore) setMax(max * 2)

  const [last, setLast] = useState(found)
  const listed = loading || (needsMore && found.length < last.length) ? last : found
  if (listed !== last) setLast(listed)

  const { items: unread } = useUnreadConversations(wsId)
  const end = timestampMs(items.at(-1)?.updatedAt)
  const all = useMemo(() => {
    const older = unread.filter(
      ({ platform, updatedAt }) => platform !== 'email' && timestampMs(updatedAt) < end,
    )
    return older.length > 0 ? [...listed, ...older] : listed
  }, [listed, unread, end])
  return { listed: all, isKnown, loading: loading || needsMore, error }
}

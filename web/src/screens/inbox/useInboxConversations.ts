import { useMemo, useState } from 'react'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { useConversations, useUnreadConversations } from '../../data/inbox/conversations.ts'
import { isWaiting } from '../../services/listState.ts'

const INBOX_PAGE_START = 300
const INBOX_PAGE_MAX = 4800

/**
 * The latest conversations, and some older ones with unread messages. Leaves out contacts who have only an e-mail
 * address, because there is no chat with them.
 */
export function useInboxConversations(wsId: string) {
  const [max, setMax] = useState(INBOX_PAGE_START)
  const list = useConversations(wsId, max)
  const { items, loading, error } = list
  const conversations = useMemo(() => items.filter(({ platform }) => platform !== 'email'), [items])
  const needsMore = items.length === max && conversations.length < INBOX_PAGE_START && max < INBOX_PAGE_MAX
  if (needsMore) setMax(max * 2)

  const [lastListed, setLastListed] = useState(conversations)
  // A longer list starts empty. Until it has arrived, the open chat must not disappear.
  const isShorter = conversations.length < lastListed.length
  const listed = isWaiting(list) || (needsMore && isShorter) ? lastListed : conversations
  if (listed !== lastListed) setLastListed(listed)

  const { items: unread } = useUnreadConversations(wsId)
  const oldestUpdate = timestampMs(items.at(-1)?.updatedAt)
  const listedAndUnread = useMemo(() => {
    const older = unread
      .filter(({ platform, updatedAt }) => platform !== 'email' && timestampMs(updatedAt) < oldestUpdate)
      .sort((a, b) => timestampMs(b.updatedAt) - timestampMs(a.updatedAt))
    return older.length > 0 ? [...listed, ...older] : listed
  }, [listed, unread, oldestUpdate])
  return { listed: listedAndUnread, loading, error }
}

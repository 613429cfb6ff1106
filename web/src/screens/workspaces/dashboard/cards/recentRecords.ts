import { useMemo } from 'react'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import { type Conversation, isClosed } from '../../../../../../shared/inbox/conversation.ts'
import type { PostStatus } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import {
  useConversations,
  useNeedsHumanConversations,
  useUnreadConversations,
} from '../../../../data/inbox/conversations.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { recentFailures } from './numbers.ts'

/** `useRecentContacts` loads this many contacts, the latest `updatedAt` first. */
export const CONVERSATION_WINDOW = 300

const UPCOMING_STATUSES: PostStatus[] = ['scheduled', 'publishing']
const FAILED_STATUSES: PostStatus[] = ['failed', 'partial']

export function useUpcomingPosts(wsId: string, now: number) {
  const upcomingRange = useMemo(
    () => ({ from: new Date(now), to: new Date(now + 7 * DAY_MS), max: 200 }),
    [now],
  )
  const live = usePosts(wsId, upcomingRange)
  const { items } = live
  const posts = useMemo(
    () => items.filter(({ status = 'draft' }) => UPCOMING_STATUSES.includes(status)),
    [items],
  )
  return { ...live, posts }
}

const FAILED = { statuses: FAILED_STATUSES, max: 50 }

export function useRecentFailures(wsId: string, now: number) {
  const live = usePosts(wsId, FAILED)
  const { items } = live
  const posts = useMemo(() => recentFailures(items, now), [items, now])
  return { ...live, posts }
}

/**
 * Whether contacts with an `updatedAt` after `since` may be missing, because only `CONVERSATION_WINDOW` contacts are
 * loaded.
 */
const mayMissContacts = (contacts: readonly Conversation[], since: number): boolean =>
  contacts.length >= CONVERSATION_WINDOW && timestampMs(contacts.at(-1)?.updatedAt) >= since

/** A text such as "12+" if recent contacts may be missing. Undefined if it would be "0+". */
export function countNewContacts(
  contacts: readonly Conversation[],
  now: number,
): number | string | undefined {
  const since = now - 7 * DAY_MS
  const count = contacts.filter(({ createdAt }) => timestampMs(createdAt) >= since).length
  if (!mayMissContacts(contacts, since)) return count
  return count > 0 ? `${count}+` : undefined
}

export function useRecentContacts(wsId: string) {
  const { items: contacts, ...live } = useConversations(wsId, CONVERSATION_WINDOW)
  return { ...live, contacts }
}

/** The latest chats that are not closed, and older ones that are unread or have `needsHuman`. */
export function useOpenConversations(wsId: string) {
  const { contacts, ...recent } = useRecentContacts(wsId)
  const needingHuman = useNeedsHumanConversations(wsId)
  const unread = useUnreadConversations(wsId)
  const conversations = useMemo(() => {
    const found = [...contacts, ...needingHuman.items, ...unread.items]
    return [...new Map(found.map((one) => [one.id, one])).values()].filter(
      (contact) => contact.platform !== 'email' && !isClosed(contact),
    )
  }, [contacts, needingHuman.items, unread.items])
  return { ...combineListStates(recent, needingHuman, unread), conversations }
}

/*
 * Supplies the cards with posts and contacts from live lists, already narrowed down to what is
 * upcoming, failed or open. Each hook passes on the state of its list and adds the selected
 * records under a name of their own. That keeps the selection the same in all cards that use a
 * hook.
 */
import { useMemo } from 'react'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import { type Conversation, isClosed } from '../../../../../../shared/inbox/conversation.ts'
import type { PostStatus } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { useConversations } from '../../../../data/inbox/conversations.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { recentFailures } from './numbers.ts'

/** `useRecentContacts` loads this many contacts, the latest `updatedAt` first. */
export const CONVERSATION_WINDOW = 300

const UPCOMING_STATUSES: PostStatus[] = ['scheduled', 'publishing']
const FAILED_STATUSES: PostStatus[] = ['failed', 'partial']

/**
 * `items` in the result still holds all posts in the range; `posts` holds the upcoming ones. The
 * range is memoized so that `usePosts` gets the same object until `now` changes. A post without a
 * status counts as a draft and is left out.
 */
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

/**
 * Kept outside the hook so that each render passes the same object.
 */
const FAILED = { statuses: FAILED_STATUSES, max: 50 }

/**
 * The query selects by status only; `recentFailures` then drops posts from before the cutoff.
 */
export function useRecentFailures(wsId: string, now: number) {
  const live = usePosts(wsId, FAILED)
  const { items } = live
  const posts = useMemo(() => recentFailures(items, now), [items, now])
  return { ...live, posts }
}

/**
 * Covers the seven days up to `now`, including the contact created exactly at their start.
 */
export const countNewContacts = (contacts: readonly Conversation[], now: number): number =>
  contacts.filter(({ createdAt }) => timestampMs(createdAt) >= now - 7 * DAY_MS).length

export function useRecentContacts(wsId: string) {
  const live = useConversations(wsId, CONVERSATION_WINDOW)
  return { ...live, contacts: live.items }
}

/** The chats among these contacts that are not closed. */
export function useOpenConversations(wsId: string) {
  const { contacts, ...live } = useRecentContacts(wsId)
  const conversations = useMemo(
    () => contacts.filter((contact) => contact.platform !== 'email' && !isClosed(contact)),
    [contacts],
  )
  return { ...live, conversations }
}

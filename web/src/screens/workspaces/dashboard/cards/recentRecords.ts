import { useMemo } from 'react'
import { isClosed } from '../../../../../../shared/inbox/conversation.ts'
import type { PostStatus } from '../../../../../../shared/posts/post.ts'
import { useConversations } from '../../../../data/inbox/conversations.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { DAY_MS, recentFailures } from './numbers.ts'

/** Every number of the inbox and the contacts is counted over these: the latest, which the inbox also begins with. */
export const CONVERSATION_WINDOW = 300

const UPCOMING_STATUSES: PostStatus[] = ['scheduled', 'publishing']
const FAILED_STATUSES: PostStatus[] = ['failed', 'partial']

/** What goes out within a week, the next first. */
export function useUpcomingPosts(wsId: string, now: number) {
  const range = useMemo(() => ({ from: new Date(now), to: new Date(now + 7 * DAY_MS), max: 200 }), [now])
  const { items, loading } = usePosts(wsId, range)
  const posts = useMemo(
    () => items.filter(({ status = 'draft' }) => UPCOMING_STATUSES.includes(status)),
    [items],
  )
  return { posts, loading }
}

const FAILED = { statuses: FAILED_STATUSES, max: 50 }

/** What did not go out, or not everywhere, in the last two weeks. */
export function useRecentFailures(wsId: string, now: number) {
  const { items, loading } = usePosts(wsId, FAILED)
  return { posts: useMemo(() => recentFailures(items, now), [items, now]), loading }
}

/** The latest contacts, whoever wrote among them. */
export function useRecentContacts(wsId: string) {
  const { items, loading } = useConversations(wsId, CONVERSATION_WINDOW, { metadata: false })
  return { contacts: items, loading }
}

/** The inbox's open conversations. Somebody who is known by e-mail alone has none. */
export function useOpenConversations(wsId: string) {
  const { contacts, loading } = useRecentContacts(wsId)
  const conversations = useMemo(
    () => contacts.filter((contact) => contact.platform !== 'email' && !isClosed(contact)),
    [contacts],
  )
  return { conversations, loading }
}

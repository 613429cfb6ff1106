import { useMemo } from 'react'
import { isClosed } from '../../../../../../shared/inbox/conversation.ts'
import { mostUrgentFirst } from '../../../../../../shared/inbox/waiting.ts'
import type { PostStatus } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { useNow } from '../../../../components/hooks/useNow.ts'
import {
  useConversations,
  useConversationsForPeople,
  useUnansweredConversations,
} from '../../../../data/inbox/conversations.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { useMissing } from '../../../../data/posts/useMissing.ts'
import { together } from '../../../../services/knowledge.ts'
import { DAY_MS, recentFailures } from './numbers.ts'

/** Every number of the inbox and the contacts is counted over these: the latest, which the inbox also begins with. */
export const CONVERSATION_WINDOW = 300

const UPCOMING_STATUSES: PostStatus[] = ['scheduled', 'publishing']
const FAILED_STATUSES: PostStatus[] = ['failed', 'partial']

/** What goes out within a week, the next first. */
export function useUpcomingPosts(wsId: string, now: number) {
  const range = useMemo(() => ({ from: new Date(now), to: new Date(now + 7 * DAY_MS), max: 200 }), [now])
  const live = usePosts(wsId, range)
  const { items } = live
  const posts = useMemo(
    () => items.filter(({ status = 'draft' }) => UPCOMING_STATUSES.includes(status)),
    [items],
  )
  return { ...live, posts }
}

/** What goes out within a week and lacks something, by its posts. */
export function useLackingPosts(wsId: string, now: number) {
  const { posts, ...live } = useUpcomingPosts(wsId, now)
  const { missingFrom } = useMissing(wsId, posts)
  const lacking = posts.flatMap((post) => {
    const missing = missingFrom(post)
    return missing ? { post, missing } : []
  })
  return { ...live, lacking }
}

const FAILED = { statuses: FAILED_STATUSES, max: 50 }

/** What did not go out, or not everywhere, in the last two weeks. */
export function useRecentFailures(wsId: string, now: number) {
  const live = usePosts(wsId, FAILED)
  const { items } = live
  const posts = useMemo(() => recentFailures(items, now), [items, now])
  return { ...live, posts }
}

/** The latest contacts, whoever wrote among them. */
export function useRecentContacts(wsId: string) {
  const { items: contacts, ...live } = useConversations(wsId, CONVERSATION_WINDOW, { metadata: false })
  return { ...live, contacts }
}

/** The inbox's open conversations. Somebody who is known by e-mail alone has none. */
export function useOpenConversations(wsId: string) {
  const { contacts, ...live } = useRecentContacts(wsId)
  const conversations = useMemo(
    () => contacts.filter((contact) => contact.platform !== 'email' && !isClosed(contact)),
    [contacts],
  )
  return { ...live, conversations }
}

/**
 * Who waits for an answer, the most urgent first. An import of thousands may lie between them and the latest contacts:
 * whoever those leave out is asked for separately.
 */
export function useWaitingPeople(wsId: string, hour: number) {
  const now = useNow()
  const since = hour - DAY_MS
  const { contacts } = useRecentContacts(wsId)
  const recent = useOpenConversations(wsId)
  const isCutOff = contacts.length === CONVERSATION_WINDOW && timestampMs(contacts.at(-1)?.updatedAt) >= since
  const unanswered = useUnansweredConversations(isCutOff ? wsId : null, since)
  const asking = useConversationsForPeople(wsId)
  const people = useMemo(() => {
    const found = [...recent.conversations, ...unanswered.items, ...asking.items]
    return mostUrgentFirst([...new Map(found.map((one) => [one.id, one])).values()], now)
  }, [recent.conversations, unanswered.items, asking.items, now])
  return { ...together(recent, unanswered, asking), people }
}

import { useMemo } from 'react'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import { contactMatcher } from '../../../../../../shared/inbox/contactFilter.ts'
import { type Conversation, isClosed } from '../../../../../../shared/inbox/conversation.ts'
import { mostUrgentFirst } from '../../../../../../shared/inbox/waiting.ts'
import type { PostStatus } from '../../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { useNow } from '../../../../components/hooks/useNow.ts'
import {
  useConversations,
  useConversationsForPeople,
  useUnansweredConversations,
  useUnreadConversations,
} from '../../../../data/inbox/conversations.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { useMissing } from '../../../../data/posts/useMissing.ts'
import { together } from '../../../../services/knowledge.ts'
import { recentFailures } from './numbers.ts'

/** The numbers of the contacts are counted over these: the latest, which the inbox also begins with. */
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

/** Whether more contacts than were read may have changed since then. */
const isCutOff = (contacts: readonly Conversation[], since: number): boolean =>
  contacts.length >= CONVERSATION_WINDOW && timestampMs(contacts.at(-1)?.updatedAt) >= since

/** How many of the latest contacts are new: "300+" where there may be more, nothing where none of them says it. */
export function newContactsIn(contacts: readonly Conversation[], now: number): number | string | undefined {
  const count = contacts.filter(contactMatcher({ isNew: true }, { now })).length
  if (!isCutOff(contacts, now - 7 * DAY_MS)) return count
  return count > 0 ? `${count}+` : undefined
}

/** The latest contacts, whoever wrote among them. */
export function useRecentContacts(wsId: string) {
  const { items: contacts, ...live } = useConversations(wsId, CONVERSATION_WINDOW, { metadata: false })
  return { ...live, contacts }
}

/**
 * The inbox's open conversations: one list, so that no number says anything else than what stands below it. An import
 * of thousands may lie between somebody and the latest contacts: whoever is unread or waits is asked for separately.
 * Somebody who is known by e-mail alone has none.
 */
export function useOpenConversations(wsId: string, hour: number) {
  const since = hour - DAY_MS
  const { contacts, ...recent } = useRecentContacts(wsId)
  const unanswered = useUnansweredConversations(isCutOff(contacts, since) ? wsId : null, since)
  const asking = useConversationsForPeople(wsId)
  const unread = useUnreadConversations(wsId)
  const conversations = useMemo(() => {
    const found = [...contacts, ...unanswered.items, ...asking.items, ...unread.items]
    return [...new Map(found.map((one) => [one.id, one])).values()].filter(
      (contact) => contact.platform !== 'email' && !isClosed(contact),
    )
  }, [contacts, unanswered.items, asking.items, unread.items])
  return { ...together(recent, unanswered, asking, unread), conversations }
}

/** The same, and who of them waits for an answer, the most urgent first. */
export function useWaitingPeople(wsId: string, hour: number) {
  const now = useNow()
  const inbox = useOpenConversations(wsId, hour)
  const people = useMemo(() => mostUrgentFirst(inbox.conversations, now), [inbox.conversations, now])
  return { ...inbox, people }
}

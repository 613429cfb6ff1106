import { collection, doc, limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import { db } from '../../services/firebase.ts'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { useLive } from '../../services/useLive.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

type Id = string | null | undefined

/** One person on one channel, which is also the contact. The backend writes it. */
export interface Conversation {
  id: string
  updatedAt?: unknown
  createdAt?: unknown
  unread?: number
  status?: string
  assignedTo?: string
  email?: string
  needsHuman?: boolean
  participant?: { name?: string; username?: string }
  lastMessage?: { text?: string; deleted?: boolean }
  fields?: Record<string, unknown>
  lastInboundAt?: unknown
  inboundCount?: number
  clicks?: Record<string, unknown>
}

export interface InboxMessage {
  id: string
  at?: unknown
}

const conversations = (wsId: Id) => collection(db, 'workspaces', wsId as string, 'conversations')

/** The latest first. Without `metadata`, an answer that changes no document is passed over. */
export function useConversations(wsId: Id, max = 100, { metadata = true } = {}) {
  return useLiveQuery<Conversation>(
    wsId ? `${wsId}|${max}|${metadata}` : '',
    () => query(conversations(wsId), orderBy('updatedAt', 'desc'), limit(max)),
    {
      failure: '[conversations] listener',
      counts: (snapshot) => metadata || snapshot.docChanges().length > 0,
    },
  )
}

interface ConversationAnswer {
  item: Conversation | null
  /** The server says that there is none. */
  missing: boolean
  /** The server has not answered in time. */
  waiting: boolean
}

const NOTHING: ConversationAnswer = { item: null, missing: false, waiting: false }

export function useConversation(wsId: Id, conversationId: Id): ConversationAnswer & { loading: boolean } {
  const key = wsId && conversationId ? `${wsId}|${conversationId}` : ''
  const { answer } = useLive<ConversationAnswer>(key, (deliver) =>
    subscribeWithGrace(
      doc(conversations(wsId), conversationId as string),
      (snapshot, { timedOut }) => {
        if (snapshot.exists()) deliver({ ...NOTHING, item: { ...snapshot.data(), id: snapshot.id } })
        else deliver({ item: null, missing: !timedOut, waiting: timedOut })
      },
      (error) => {
        console.error('[conversation] listener', error)
        deliver({ ...NOTHING, missing: true })
      },
    ),
  )
  return { ...(answer ?? NOTHING), loading: key !== '' && !answer }
}

/** The newest messages, the oldest of them first. */
export function useMessages(wsId: Id, conversationId: Id, max = 200) {
  const live = useLiveQuery<InboxMessage>(
    wsId && conversationId ? `${wsId}|${conversationId}|${max}` : '',
    () =>
      query(
        collection(conversations(wsId), conversationId as string, 'messages'),
        orderBy('at', 'desc'),
        limit(max),
      ),
    { failure: '[messages] listener' },
  )
  const items = useMemo(() => live.items.toReversed(), [live.items])
  return { ...live, items }
}

/** Whether anything in the inbox is unread. */
export function useUnreadConversations(wsId: Id): boolean {
  const { items } = useLiveQuery(
    wsId ?? '',
    () => query(conversations(wsId), where('unread', '>', 0), limit(1)),
    { failure: '[conversations] unread listener' },
  )
  return items.length > 0
}

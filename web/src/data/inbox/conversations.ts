import { collection, doc, limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type Conversation,
  normalizeConversation,
  normalizeMessage,
} from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { type LiveListOptions, useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

type Id = string | null | undefined

const conversations = (wsId: Id) => wsCollection(wsId as string, 'conversations')
const messagesOf = (wsId: Id, conversationId: Id) =>
  collection(conversations(wsId), conversationId as string, 'messages')

interface ConversationsOptions extends Pick<LiveListOptions<Conversation>, 'minCached' | 'graceMs'> {
  metadata?: boolean
}

export function useConversations(
  wsId: Id,
  max = 100,
  { metadata = true, minCached = 2, graceMs }: ConversationsOptions = {},
) {
  return useLiveList(
    wsId ? `${wsId}|${max}|${metadata}` : '',
    () => query(conversations(wsId), orderBy('updatedAt', 'desc'), limit(max)),
    {
      label: '[conversations] listener',
      toItem: normalizeConversation,
      minCached,
      graceMs,
      isRelevant: (snapshot) => metadata || snapshot.docChanges().length > 0,
    },
  )
}

interface ConversationState {
  item: Conversation | null
  loading: boolean
  /** The server has confirmed that the conversation does not exist. */
  missing: boolean
  /** The server has not responded in time, and the conversation is not cached. */
  waiting: boolean
}

export function useConversation(wsId: Id, conversationId: Id): ConversationState {
  const path = wsId && conversationId ? recordPath(`workspaces/${wsId}`, 'conversations', conversationId) : ''
  const { item, timedOut = false } = useLiveDocument(path, {
    label: '[conversation] listener',
    toItem: (stored) => (stored ? normalizeConversation(stored, conversationId as string) : null),
  })
  return {
    item: item ?? null,
    loading: path !== '' && item === undefined,
    missing: item === null && !timedOut,
    waiting: item === null && timedOut,
  }
}

/** The newest messages, in chronological order. */
export function useMessages(wsId: Id, conversationId: Id, max = 200) {
  const live = useLiveList(
    wsId && conversationId ? `${wsId}|${conversationId}|${max}` : '',
    () => query(messagesOf(wsId, conversationId), orderBy('at', 'desc'), limit(max)),
    { label: '[messages] listener', toItem: normalizeMessage },
  )
  const items = useMemo(() => live.items.toReversed(), [live.items])
  return { ...live, items }
}

export const newMessageId = (wsId: string, conversationId: string): string =>
  doc(messagesOf(wsId, conversationId)).id

const MAX_RESULTS = 50

export const useNeedsHumanConversations = (wsId: Id) =>
  useLiveList(
    wsId ?? '',
    () => query(conversations(wsId), where('needsHuman', '==', true), limit(MAX_RESULTS)),
    { label: '[conversations] asking listener', toItem: normalizeConversation },
  )

export const useUnreadConversations = (wsId: Id) =>
  useLiveList(wsId ?? '', () => query(conversations(wsId), where('unread', '>', 0), limit(MAX_RESULTS)), {
    label: '[conversations] unread listener',
    toItem: normalizeConversation,
  })

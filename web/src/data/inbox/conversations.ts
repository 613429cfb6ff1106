/*
 * Follows a workspace's conversations and their messages live from Firestore. Each hook builds a
 * key or path from its ids and hands it to a live listener, whose raw documents pass through a
 * normalizer before the caller sees them. A missing id gives an empty key or path.
 */
import { collection, doc, limit, orderBy, query, where } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type Conversation,
  normalizeConversation,
  normalizeMessage,
} from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

type Id = string | null | undefined

/**
 * The cast only satisfies the type. The hooks below pass an empty key when `wsId` is missing.
 */
const conversations = (wsId: Id) => wsCollection(wsId as string, 'conversations')
const messagesOf = (wsId: Id, conversationId: Id) =>
  collection(conversations(wsId), conversationId as string, 'messages')

/**
 * `max` is part of the key, so asking for 200 instead of 100 changes `w1|100` to `w1|200`.
 */
export const useConversations = (wsId: Id, max = 100) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(conversations(wsId), orderBy('updatedAt', 'desc'), limit(max)),
    { label: '[conversations] listener', toItem: normalizeConversation },
  )

interface ConversationState {
  item: Conversation | null
  loading: boolean
  /** There is no such conversation, or the person may not read it. */
  missing: boolean
  /** The server can't be reached, and the conversation is not cached. */
  waiting: boolean
}

export function useConversation(wsId: Id, conversationId: Id): ConversationState {
  // An empty path means that nothing is selected yet. `missing` checks for it below, or else a
  // screen without an id would report a conversation that doesn't exist.
  const path = wsId && conversationId ? recordPath(`workspaces/${wsId}`, 'conversations', conversationId) : ''
  const { item, loading } = useLiveDocument(path, {
    label: '[conversation] listener',
    toItem: (stored) => (stored ? normalizeConversation(stored, conversationId as string) : null),
  })
  const isUnreachable = useIsUnreachable()
  return {
    item: item ?? null,
    loading,
    missing: path !== '' && !loading && !item,
    waiting: loading && isUnreachable,
  }
}

/** The newest messages, in chronological order. */
export function useMessages(wsId: Id, conversationId: Id, max = 200) {
  // Sorted newest first, so that the limit leaves out the oldest messages. Ascending order would
  // keep the first 200 of a long thread instead.
  const live = useLiveList(
    wsId && conversationId ? `${wsId}|${conversationId}|${max}` : '',
    () => query(messagesOf(wsId, conversationId), orderBy('at', 'desc'), limit(max)),
    { label: '[messages] listener', toItem: normalizeMessage },
  )
  // `toReversed` copies, so the listener's own array keeps its order. The memo returns the same
  // array until `live.items` changes.
  const items = useMemo(() => live.items.toReversed(), [live.items])
  return { ...live, items }
}

/**
 * Firestore makes up the id on the device. Nothing is written.
 */
export const newMessageId = (wsId: string, conversationId: string): string =>
  doc(messagesOf(wsId, conversationId)).id

const MAX_RESULTS = 50

/**
 * Returns at most `MAX_RESULTS` conversations, so the length of this list can't serve as an exact
 * count above 50.
 */
export const useUnreadConversations = (wsId: Id) =>
  useLiveList(wsId ?? '', () => query(conversations(wsId), where('unread', '>', 0), limit(MAX_RESULTS)), {
    label: '[conversations] unread listener',
    toItem: normalizeConversation,
  })

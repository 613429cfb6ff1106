/*
 * Works out since when a contact has been waiting for an answer. `findUnansweredAt` decides this
 * for a new message from the conversation before it, and falls back to the earlier time.
 * `findUnansweredAtWithout` works from the stored messages instead, as if one of them were gone.
 * Null means that nothing waits.
 */
import {
  type Conversation,
  type InboxMessage,
  isClosed,
  isLastMessageInbound,
  normalizeMessage,
} from '../../../shared/inbox/conversation.ts'
import { unansweredAt } from '../../../shared/inbox/waiting.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { continuesConversation, needsAnswer } from '../flows/needsAnswer.ts'

/**
 * `lastMessage.unansweredAt` is the time of the contact's message that waits for an answer. An automatic message
 * replaces `lastMessage` without answering, so it must copy that time.
 */
export const copyUnansweredAt = (conversation: Conversation): { unansweredAt: Date | null } => {
  const at = unansweredAt(conversation)
  return { unansweredAt: at ? new Date(at) : null }
}

export const buildUnansweredWrite = (conversationPath: string, at: Date | null): Write =>
  patchRecord(conversationPath, [{ path: ['lastMessage', 'unansweredAt'], value: at }])

/**
 * Any text decides alone, even beside a picture. Without text, attachments need a reply, except in
 * a story mention.
 */
const needsReply = ({ text, attachments, context }: InboxMessage): boolean =>
  text ? needsAnswer(text) : attachments.length > 0 && context.type !== 'story_mention'

/** `before` is the conversation without `message`. Returns null if no message needs a member's answer. */
export function findUnansweredAt(before: Conversation, message: unknown, at: Date): Date | null {
  const { lastMessage } = before
  // If the contact also wrote the message before, there is no reply to continue, and '' skips that
  // check.
  const lastReply = isLastMessageInbound(before) ? '' : lastMessage.text
  const received = normalizeMessage(message, '')
  if ((received.text && lastReply && continuesConversation(received.text, lastReply)) || needsReply(received))
    return at
  return findEarlierUnansweredAt(before)
}

/**
 * Closing a conversation settles its earlier question, so the old time doesn't come back.
 */
export const findEarlierUnansweredAt = (before: Conversation): Date | null =>
  isClosed(before) ? null : copyUnansweredAt(before).unansweredAt

export function markUnanswered({ records }: RecordServices, conversationPath: string): void {
  const conversation = records.readOrEmpty('conversations', conversationPath)
  if (!isLastMessageInbound(conversation)) return
  records.commit([buildUnansweredWrite(conversationPath, new Date(timestampMs(conversation.lastInboundAt)))])
}

export function findUnansweredAtWithout(
  { records }: RecordServices,
  conversationPath: string,
  messageId: string,
): Date | null {
  // Failed messages are left out, so a failed reply doesn't end the wait.
  const messages = records
    .newestIn(conversationPath, 'conversations/messages')
    .filter(({ id, kind, failed }) => id !== messageId && kind !== 'system' && !failed)
    .sort((one, other) => timestampMs(other.at) - timestampMs(one.at))
  // Automated messages don't count as replies. Example, newest first: automated, in, out, in gives
  // index 2, and only the first two are searched for a question.
  const lastReplyIndex = messages.findIndex(
    ({ direction, kind }) => direction === 'out' && kind !== 'automated',
  )
  const messagesSinceReply = lastReplyIndex < 0 ? messages : messages.slice(0, lastReplyIndex)
  const lastQuestion = messagesSinceReply.find(
    (message) => message.direction === 'in' && !message.deleted && needsReply(message),
  )
  // This is the newest message that needs a reply, not the first since the last answer.
  return lastQuestion ? new Date(timestampMs(lastQuestion.at)) : null
}

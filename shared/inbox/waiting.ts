import { type Conversation, isClosed, isLastMessageInbound } from './conversation.ts'

/** Whether the last message is the contact's. An auto-reply counts as an answer, but reading the message doesn't. */
export const waitsForAnswer = (conversation: Conversation): boolean =>
  conversation.platform !== 'email' &&
  !isClosed(conversation) &&
  isLastMessageInbound(conversation) &&
  !conversation.lastMessage.deleted

import { type Conversation, isClosed, isLastMessageInbound } from './conversation.ts'

/**
 * Whether the last message is the contact's, or an auto-reply has left the contact to the members. An auto-reply counts
 * as an answer, but a default reply doesn't, and neither does reading the message.
 */
export const waitsForAnswer = (conversation: Conversation): boolean =>
  conversation.platform !== 'email' &&
  !isClosed(conversation) &&
  (conversation.needsHuman || (isLastMessageInbound(conversation) && !conversation.lastMessage.deleted))

import { timestampMs } from '../timestampMs.ts'
import { type Conversation, hasLastWord, isClosed } from './conversation.ts'
import { replyWindowLeft } from './replyWindow.ts'

/** When somebody wrote what has no answer yet; 0 when nothing is open. */
export function unansweredAt(conversation: Conversation): number {
  const { lastMessage, lastInboundAt } = conversation
  // Where the backend has not told it, whoever wrote last has no answer.
  if (lastMessage.unansweredAt !== undefined) return timestampMs(lastMessage.unansweredAt)
  return hasLastWord(conversation) && !lastMessage.deleted ? timestampMs(lastInboundAt) : 0
}

const timeLeft = ({ lastInboundAt }: Conversation, now: number) =>
  replyWindowLeft(timestampMs(lastInboundAt), now)

/**
 * Whether somebody needs an answer from a member, who may have read them long ago. After a day the platforms take none,
 * but whoever has asked for a person stays until their conversation is closed.
 */
export const waitsForAnswer = (conversation: Conversation, now: number): boolean =>
  conversation.platform !== 'email' &&
  !isClosed(conversation) &&
  (conversation.needsHuman || (unansweredAt(conversation) > 0 && timeLeft(conversation, now) > 0))

/** Those who wait for an answer, the one with the least time left first. Who can't get one any more comes last. */
export const mostUrgentFirst = (conversations: readonly Conversation[], now: number): Conversation[] => {
  const leftOf = (conversation: Conversation) => timeLeft(conversation, now) || Number.POSITIVE_INFINITY
  return conversations
    .filter((conversation) => waitsForAnswer(conversation, now))
    .sort((one, other) => (leftOf(one) < leftOf(other) ? -1 : Number(leftOf(one) > leftOf(other))))
}

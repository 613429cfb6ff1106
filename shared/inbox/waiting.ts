import { timestampMs } from '../timestampMs.ts'
import { type Conversation, isClosed, isLastMessageInbound } from './conversation.ts'
import { replyWindowLeft } from './replyWindow.ts'

/** When the contact wrote the message that still needs an answer; 0 if none does. */
export function unansweredAt(conversation: Conversation): number {
  const { lastMessage, lastInboundAt } = conversation
  if (lastMessage.unansweredAt !== undefined) return timestampMs(lastMessage.unansweredAt)
  // Without a stored `unansweredAt`, a last message from the contact counts as unanswered.
  return isLastMessageInbound(conversation) && !lastMessage.deleted ? timestampMs(lastInboundAt) : 0
}

const replyTimeLeft = ({ lastInboundAt }: Conversation, now: number) =>
  replyWindowLeft(timestampMs(lastInboundAt), now)

/**
 * Reading a message doesn't count as an answer. Once the 24-hour reply window has ended, only conversations with
 * `needsHuman` still wait.
 */
export const waitsForAnswer = (conversation: Conversation, now: number): boolean =>
  conversation.platform !== 'email' &&
  !isClosed(conversation) &&
  (conversation.needsHuman || (unansweredAt(conversation) > 0 && replyTimeLeft(conversation, now) > 0))

/** Sorted by the end of the 24-hour reply window, the soonest first. Conversations whose window has ended come last. */
export const listWaitingByUrgency = (conversations: readonly Conversation[], now: number): Conversation[] => {
  const sortKeyOf = (conversation: Conversation) =>
    replyTimeLeft(conversation, now) || Number.POSITIVE_INFINITY
  return conversations
    .filter((conversation) => waitsForAnswer(conversation, now))
    .sort((one, other) =>
      sortKeyOf(one) < sortKeyOf(other) ? -1 : Number(sortKeyOf(one) > sortKeyOf(other)),
    )
}

/*
 * Turns automated messages into record writes, and tells whether something prevents sending to a
 * conversation. Both parts leave the records unchanged: the caller commits the writes that it
 * gets, and decides what to do with a skip code. The obstacles are checked in a fixed order, so
 * that a conversation with several of them gets the code of the first.
 */
import { isActive } from '../../../shared/channels/channelHealth.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../shared/inbox/replyWindow.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseId } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, newId, setRecord, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { findDeliveryFailure } from '../../platforms/deliveries.ts'
import type { RecordServices } from '../../services.ts'
import { nextMessageTime } from '../inbox/nextMessageTime.ts'
import type { OutgoingMessage } from './runContext.ts'
import type { SkipCode } from './skips.ts'

/**
 * Doesn't check whether the messages may be sent. `findSendingObstacle` does that. Without `isAnswer`, the contact still
 * waits for an answer (`waitsForAnswer`).
 */
export function buildMessageWrites(
  { clock }: RecordServices,
  conversationPath: string,
  conversation: Conversation,
  messages: (OutgoingMessage & { payloads?: string[] })[],
  isAnswer = true,
): Write[] {
  // Message times count up from here by one millisecond, which keeps their order: with a start of
  // 5000, three messages get 5000, 5001 and 5002. The conversation is merged once per message, so
  // the last one's text and time remain.
  const start = nextMessageTime(conversation, clock).getTime()
  return messages.flatMap((message, index) => {
    const at = new Date(start + index)
    return [
      setRecord(recordPath(conversationPath, 'conversations/messages', newId()), {
        ...message,
        at,
        direction: 'out',
        kind: 'automated',
      }),
      mergeRecord(conversationPath, {
        ...(isAnswer && { lastMessage: { text: message.text, at } }),
        updatedAt: at,
      }),
    ]
  })
}

export function findSendingObstacle(
  services: RecordServices,
  conversationPath: string,
  { channelId, lastInboundAt }: Conversation,
): SkipCode | undefined {
  const { records, clock } = services
  const channel = records.readIn(workspaceOf(conversationPath), 'channels', parseId(channelId))
  // A channel that was removed gets the same code as an inactive one.
  if (!channel || !isActive(channel)) return 'send_failed'
  if (replyWindowLeft(timestampMs(lastInboundAt), clock.now()) <= 0) return 'skipped_window_closed'
  return canDeliver(services, conversationPath) ? undefined : 'send_failed'
}

/**
 * An exception during the check counts as a failure too, so the caller gets `send_failed` instead
 * of the error.
 */
function canDeliver(services: RecordServices, conversationPath: string): boolean {
  try {
    return !findDeliveryFailure(services, conversationPath)
  } catch {
    return false
  }
}

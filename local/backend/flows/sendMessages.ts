import { isActive } from '../../../shared/channels/channelHealth.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../shared/inbox/replyWindow.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseId } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, newId, setRecord, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { deliveryFailure } from '../../platforms/deliveries.ts'
import type { RecordServices } from '../../services.ts'
import { nextMessageTime } from '../inbox/nextMessageTime.ts'
import { keepUnansweredAt } from '../inbox/unanswered.ts'
import type { OutgoingMessage } from './runContext.ts'
import type { SkipCode } from './skips.ts'

/**
 * Stores automatic messages in the thread, in their order. First check whether they are allowed: with `skipReason` and
 * `sendingObstacle`, or with `commentRefusal` for the first answer to a comment. `payloads` are what the buttons send
 * back.
 */
export function sendWrites(
  { clock }: RecordServices,
  conversationPath: string,
  conversation: Conversation,
  speeches: (OutgoingMessage & { payloads?: string[] })[],
): Write[] {
  const start = nextMessageTime(conversation, clock).getTime()
  return speeches.flatMap((speech, index) => {
    const at = new Date(start + index)
    return [
      setRecord(recordPath(conversationPath, 'conversations/messages', newId()), {
        ...speech,
        at,
        direction: 'out',
        kind: 'automated',
      }),
      mergeRecord(conversationPath, {
        lastMessage: { text: speech.text, at, isOurs: true, ...keepUnansweredAt(conversation) },
        updatedAt: at,
      }),
    ]
  })
}

/** Why the platform would refuse a message to the contact now. */
export function sendingObstacle(
  services: RecordServices,
  conversationPath: string,
  { channelId, lastInboundAt }: Conversation,
): SkipCode | undefined {
  const { records, clock } = services
  const channel = records.readIn(workspaceOf(conversationPath), 'channels', parseId(channelId))
  if (!channel || !isActive(channel)) return 'send_failed'
  if (replyWindowLeft(timestampMs(lastInboundAt), clock.now()) <= 0) return 'skipped_window_closed'
  return isTaken(services, conversationPath) ? undefined : 'send_failed'
}

function isTaken(services: RecordServices, conversationPath: string): boolean {
  try {
    return !deliveryFailure(services, conversationPath)
  } catch {
    return false
  }
}

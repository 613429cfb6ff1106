import { HOUR_MS } from '../../../../../shared/durations.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'

const MAX_HOURS = 24

/**
 * How many hours the platform still accepts an answer to the contact's last message, rounded up. 0 if it accepts none.
 */
export function replyWindowHours(
  { lastInboundAt }: Pick<Conversation, 'lastInboundAt'>,
  now: number,
): number {
  // `now` is updated only once a minute, so a new message may be newer. That would give more than 24 hours.
  return Math.min(MAX_HOURS, Math.ceil(replyWindowLeft(timestampMs(lastInboundAt), now) / HOUR_MS))
}

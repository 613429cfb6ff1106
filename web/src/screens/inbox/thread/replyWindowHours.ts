import { HOUR_MS } from '../../../../../shared/durations.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'

const MAX_HOURS = 24

/** The hours left to answer the person, rounded up; 0 if it is too late. */
export function replyWindowHours(
  { lastInboundAt }: Pick<Conversation, 'lastInboundAt'>,
  now: number,
): number {
  // `now` is updated rarely. If the message is newer, more than 24 hours seem to be left.
  return Math.min(MAX_HOURS, Math.ceil(replyWindowLeft(timestampMs(lastInboundAt), now) / HOUR_MS))
}

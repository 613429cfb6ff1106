import { HOUR_MS } from '../../../../../shared/durations.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'

const LONGEST = 24

/** The hours that are left to answer a person, the begun one among them; 0 when it is too late. */
export function replyWindowHours(
  { lastInboundAt }: Pick<Conversation, 'lastInboundAt'>,
  now: number,
): number {
  // They may have written since `now` was last looked up.
  return Math.min(LONGEST, Math.ceil(replyWindowLeft(timestampMs(lastInboundAt), now) / HOUR_MS))
}

import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Clock } from '../../clock.ts'

/** The timestamp for a new message: later than that of the last message, even within the same millisecond. */
export const nextMessageTime = ({ updatedAt }: Conversation, clock: Clock): Date =>
  new Date(Math.max(clock.now(), timestampMs(updatedAt) + 1))

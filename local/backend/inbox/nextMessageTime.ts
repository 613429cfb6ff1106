import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Clock } from '../../clock.ts'

/** The timestamp for a new message: later than that of the last message, even within the same millisecond. */
export const nextMessageTime = ({ lastMessage }: Conversation, clock: Clock): Date =>
  new Date(Math.max(clock.now(), timestampMs(lastMessage.at) + 1))

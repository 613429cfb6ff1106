import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Clock } from '../../clock.ts'

/** When the next message of a thread comes: after all others, also when two come in the same moment. */
export const nextTimeIn = ({ lastMessage }: Conversation, clock: Clock): Date =>
  new Date(Math.max(clock.now(), timestampMs(lastMessage.at) + 1))

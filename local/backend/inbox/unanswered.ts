import {
  type Conversation,
  hasLastWord,
  type InboxMessage,
  isClosed,
  normalizeMessage,
} from '../../../shared/inbox/conversation.ts'
import { unansweredAt } from '../../../shared/inbox/waiting.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { needsAnswer, takesUp } from '../flows/needsAnswer.ts'

/** What a last message says that answers nothing: whoever waited before it still waits. */
export const stillUnanswered = (conversation: Conversation): { unansweredAt: Date | null } => {
  const at = unansweredAt(conversation)
  return { unansweredAt: at ? new Date(at) : null }
}

export const unansweredWrite = (conversationPath: string, at: Date | null): Write =>
  patchRecord(conversationPath, [{ path: ['lastMessage', 'unansweredAt'], value: at }])

/** Whether somebody who writes this waits for a member. A picture may ask something too. */
const asks = ({ text, attachments, context }: InboxMessage): boolean =>
  text ? needsAnswer(text) : attachments.length > 0 && context.type !== 'story_mention'

/** Since when somebody waits who has just written what no auto-reply sees to. `before` is how things stood. */
export function waitingSince(before: Conversation, message: unknown, at: Date): Date | null {
  const { lastMessage } = before
  const said = hasLastWord(before) ? '' : lastMessage.text
  const written = normalizeMessage(message, '')
  if ((written.text && said && takesUp(written.text, said)) || asks(written)) return at
  return openBefore(before)
}

/** Since when somebody waits for an answer to what they wrote earlier. */
export const openBefore = (before: Conversation): Date | null =>
  isClosed(before) ? null : stillUnanswered(before).unansweredAt

/** An auto-reply that was to answer somebody can't: they wait for a member. */
export function leaveUnanswered({ records }: RecordServices, conversationPath: string): void {
  const conversation = records.readOrEmpty('conversations', conversationPath)
  if (!hasLastWord(conversation)) return
  records.commit([unansweredWrite(conversationPath, new Date(timestampMs(conversation.lastInboundAt)))])
}

/** Since when somebody waits who takes this message back: what they wrote before it may be open too. */
export function waitingWithout(
  { records }: RecordServices,
  conversationPath: string,
  messageId: string,
): Date | null {
  const messages = records
    .newestIn(conversationPath, 'conversations/messages')
    .filter(({ id, kind, failed }) => id !== messageId && kind !== 'system' && !failed)
    .sort((one, other) => timestampMs(other.at) - timestampMs(one.at))
  const answered = messages.findIndex(({ direction, kind }) => direction === 'out' && kind !== 'automated')
  const open = answered < 0 ? messages : messages.slice(0, answered)
  const last = open.find((message) => message.direction === 'in' && !message.deleted && asks(message))
  return last ? new Date(timestampMs(last.at)) : null
}

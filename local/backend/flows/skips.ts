/*
 * Finds out whether something about the workspace or the contact forbids an auto-reply, and notes
 * in the chat why none was sent. `findSkipReason` only reads; `showSkipInThread` writes the note
 * and remembers the reason in the conversation's `lastSkip`, which it compares with the next one.
 */
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { nextMessageTime } from '../inbox/nextMessageTime.ts'

/**
 * These codes are stored in `lastSkip` and in system messages, so renaming one also affects
 * existing records.
 */
export type SkipCode =
  | 'skipped_window_closed'
  | 'skipped_paused'
  | 'skipped_opted_out'
  | 'skipped_automation_off'
  | 'skipped_outside_hours'
  | 'skipped_no_send_slot'
  | 'skipped_flow_gone'
  | 'skipped_story_mention_recent'
  | 'skipped_suspended'
  | 'skipped_already_replied'
  | 'skipped_empty_step'
  | 'send_failed'

const isPaused = ({ clock }: RecordServices, { automationPausedUntil }: Conversation): boolean =>
  timestampMs(automationPausedUntil) > clock.now()

/**
 * The order matters: a pause comes last because runs may wait for its end, while the other reasons
 * end them. A contact who is paused and has opted out must therefore give `skipped_opted_out`.
 */
export function findSkipReason(
  services: RecordServices,
  workspace: string,
  conversation: Conversation,
): SkipCode | undefined {
  if (getWorkspaceFlags(services.records, workspace).isSuspended) return 'skipped_suspended'
  if (conversation.optOut) return 'skipped_opted_out'
  // Only an explicit `false` switches auto-replies off; a missing value doesn't.
  if (conversation.automation.enabled === false) return 'skipped_automation_off'
  return isPaused(services, conversation) ? 'skipped_paused' : undefined
}

/**
 * Adds a line such as "No auto-reply: it was outside its hours" to the chat. The same reason is shown again only after
 * another reason or an automatic message.
 */
export function showSkipInThread(
  { records, clock }: RecordServices,
  conversationPath: string,
  flowId: string,
  code: SkipCode,
): void {
  const conversation = records.readOrEmpty('conversations', conversationPath)
  const { lastSkip } = conversation
  const at = nextMessageTime(conversation, clock)
  const messages = collectionPath(conversationPath, 'conversations/messages')
  // For example, a skip at 10:00 adds a line and the same one at 10:05 doesn't. After an automatic
  // message at 10:10, the same skip at 10:15 adds a line again.
  const isShown =
    lastSkip.code === code &&
    records.ids(
      messages,
      (_, { kind, at: sentAt }) =>
        kind?.stringValue === 'automated' &&
        Date.parse(sentAt?.timestampValue ?? '') > timestampMs(lastSkip.at),
    ).length === 0
  const systemMessage = { text: '', at, direction: 'out', kind: 'system', code, detail: { flowId } }
  // `lastSkip` moves forward even if no line is added, so the next comparison starts from the
  // latest skip.
  records.commit([
    mergeRecord(conversationPath, { lastSkip: { code, at } }),
    ...(isShown ? [] : [setRecord(`${messages}/${newId()}`, systemMessage)]),
  ])
}

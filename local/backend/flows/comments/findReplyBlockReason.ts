/*
 * Decides whether a private reply to a comment can go out now and, if not, gives one reason. The
 * checks run in a fixed order and the first that applies wins: the comment, the auto-reply, the
 * workspace and contact, the channel, and last an error known for the conversation. The contact
 * and channel checks need no run, so they can be used on their own.
 */
import { isActive, isDisconnected } from '../../../../shared/channels/channelHealth.ts'
import {
  FAILURE_REASONS,
  type FailureReason,
  RESEND_WINDOW_MS,
} from '../../../../shared/flows/commentFailure.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { privateReplyErrorOf } from '../../../platforms/privateReplyErrors.ts'
import type { RecordServices } from '../../../services.ts'
import { flowOf } from '../flowRecords.ts'
import type { FlowRun } from '../flowRun.ts'
import { findSkipReason } from '../skips.ts'
import { type Comment, commentPath } from './comment.ts'

/** Why the first private answer to a comment can't be sent now. Undefined if it can. */
export function findReplyBlockReason(
  services: RecordServices,
  workspace: string,
  { flowId, commentId = '', conversationId }: FlowRun,
): FailureReason | undefined {
  const { records, clock } = services
  const comment = records.get<Comment>(commentPath(workspace, commentId))
  if (!comment || comment.deleted) return 'comment_gone'
  // A comment exactly `RESEND_WINDOW_MS` old can still be answered. One millisecond later it is
  // too old.
  if (clock.now() > comment.at.getTime() + RESEND_WINDOW_MS) return 'too_old'
  if (!flowOf(services, workspace, flowId)?.enabled) return 'flow_off'
  return (
    findContactOrChannelBlockReason(services, workspace, comment) ??
    privateReplyErrorOf(services, recordPath(workspace, 'conversations', conversationId))
  )
}

/** Checks the workspace, the contact and the channel, but not the comment or the auto-reply. */
export function findContactOrChannelBlockReason(
  services: RecordServices,
  workspace: string,
  { channelId, conversationId }: Pick<Comment, 'channelId' | 'conversationId'>,
): FailureReason | undefined {
  const { records } = services
  const conversation = records.readOrEmpty(
    'conversations',
    recordPath(workspace, 'conversations', conversationId),
  )
  const skipCode = findSkipReason(services, workspace, conversation)
  // For example, 'skipped_opted_out' becomes the reason 'opted_out'. The channel isn't looked at
  // in that case.
  if (skipCode) return parseOption(skipCode.replace('skipped_', ''), FAILURE_REASONS)
  const channel = records.readIn(workspace, 'channels', channelId)
  if (!channel || isDisconnected(channel)) return 'channel_off'
  if (!isActive(channel)) return 'reconnect'
  // Blocks on an explicit false. A channel that has no `inboxSubscription` stored passes.
  return channel.inboxSubscription?.ok === false ? 'no_permission' : undefined
}

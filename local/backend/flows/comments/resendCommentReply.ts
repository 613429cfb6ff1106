/*
 * Retries a failed answer to a comment on behalf of an editor. The stored failure leads to its
 * run, and that run is continued, so no new message is built here. Before that, the failure, the
 * auto-reply, the channel and the contact are checked for a reason to refuse. The outcome is read
 * back from the failure record afterwards.
 */
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { normalizeCommentFailure, resendBlockReason } from '../../../../shared/flows/commentFailure.ts'
import type { FailureRef, ResendResult } from '../../../../shared/flows/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { type Call, requireEditor } from '../../call.ts'
import { flowOf } from '../flowRecords.ts'
import type { FlowRun } from '../flowRun.ts'
import { continueRun } from '../runFlow.ts'
import type { StoredFailure } from './failures.ts'
import { findContactOrChannelBlockReason } from './findReplyBlockReason.ts'

export function resendCommentReply(call: Call<FailureRef>): ResendResult {
  const { records, clock } = call
  const workspace = `workspaces/${requireEditor(call).wsId}`
  const id = call.argument.failureId
  const path = recordPath(workspace, 'commentFailures', id)
  const failure = records.get<StoredFailure>(path)
  const run = failure && records.get<FlowRun>(failure.runPath)
  // A missing failure ends here too, because `run` is then undefined.
  if (!run) return { blocked: true, reason: 'done' }
  const channel = records.get(recordPath(workspace, 'channels', failure.channelId))
  const now = clock.now()
  const reason =
    resendBlockReason(
      normalizeCommentFailure(failure, id),
      flowOf(call, workspace, failure.flowId),
      channel && normalizeChannel(channel, failure.channelId),
      now,
    ) ?? findContactOrChannelBlockReason(call, workspace, failure)
  if (reason) return { blocked: true, reason }
  // A run that is already due is left alone. If it is due in a minute, or has no due time, it is
  // continued now.
  if (run.dueAt && timestampMs(run.dueAt) <= now) return { status: 'busy' }
  // Comes before `continueRun`, so that whatever the run writes to this record is the later write.
  records.merge(path, { resolvedBy: 'manual' })
  continueRun(call, failure.runPath)
  // `failure` was read before the run continued, so its status may be out of date.
  const outcome = records.get<StoredFailure>(path)
  return outcome?.status === 'sent' ? {} : { blocked: true, reason: outcome?.reason }
}

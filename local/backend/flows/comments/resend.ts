/*
 * Restarts the private reply of a stored failure by making its run due now; nothing is sent here.
 * The result is empty when the run was rescheduled, and otherwise says that it is blocked, with a
 * reason, or busy.
 */
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { normalizeCommentFailure, resendBlockReason } from '../../../../shared/flows/commentFailure.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { type Call, editorOf, idOf } from '../../call.ts'
import { flowOf } from '../flowRecords.ts'
import type { FlowRun } from '../flowRun.ts'
import { silenceReason } from './commentRefusal.ts'
import type { StoredFailure } from './failures.ts'

/** Lets an automation go on whose answer to a comment has failed. The failure's own record tells what comes of it. */
export function resendCommentReply(call: Call): { status?: string; blocked?: boolean; reason?: string } {
  const { records, clock } = call
  const workspace = `workspaces/${editorOf(call).wsId}`
  const id = idOf(call, 'failureId')
  const path = `${workspace}/commentFailures/${id}`
  const failure = records.get<StoredFailure>(path)
  const run = failure && records.get<FlowRun>(failure.runPath)
  // The run is gone if the reply was skipped, or if a later comment by the same person replaced
  // it.
  if (!run) return { blocked: true, reason: 'done' }
  const channel = records.get(`${workspace}/channels/${failure.channelId}`)
  const now = clock.now()
  const reason =
    resendBlockReason(
      normalizeCommentFailure(failure, id),
      flowOf(call, workspace, failure.flowId),
      channel && normalizeChannel(channel, failure.channelId),
      now,
    ) ?? silenceReason(call, workspace, failure)
  if (reason) return { blocked: true, reason }
  // A run due at 12:00 is busy at 12:01, while a retry planned for 12:30 is brought forward.
  if (run.dueAt && timestampMs(run.dueAt) <= now) return { status: 'busy' }
  // For this comment, `buildFailureResolutionWrites` keeps 'manual' instead of 'retry' when the
  // reply is sent.
  records.commit([
    mergeRecord(path, { resolvedBy: 'manual' }),
    mergeRecord(failure.runPath, { dueAt: new Date(now) }),
  ])
  return {}
}

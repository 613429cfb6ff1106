import { DAY_MS, MINUTE_MS } from '../../../../shared/durations.ts'
import type { FailureReason } from '../../../../shared/flows/commentFailure.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { mergeRecord, patchRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import { encode } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { buildStatsChangeWrites } from '../flowRecords.ts'
import type { FlowRun } from '../flowRun.ts'
import { type SkipCode, showSkipInThread } from '../skips.ts'
import { type Comment, commentPath } from './comment.ts'

const TEMPORARY_REASONS: readonly FailureReason[] = ['meta_busy', 'rate_limited']

/** With these reasons, the private reply counts as skipped, not as failed. */
const SKIP_CODES: Partial<Record<FailureReason, SkipCode>> = {
  already_replied: 'skipped_already_replied',
  opted_out: 'skipped_opted_out',
  paused: 'skipped_paused',
  automation_off: 'skipped_automation_off',
  flow_off: 'skipped_flow_gone',
  suspended: 'skipped_suspended',
}

/**
 * Stored when the private reply to a comment fails or is skipped. `status` becomes "sent" when a later reply is sent.
 * There is one record for each commenter and post.
 */
export interface StoredFailure {
  flowId: string
  channelId: string
  conversationId: string
  commentId: string
  status: 'retrying' | 'failed' | 'sent' | 'skipped'
  reason: FailureReason
  author: Comment['author']
  commentText: string
  commentAt: Date
  firstFailedAt: Date
  nextRetryAt?: Date | null
  resolvedBy?: 'manual' | 'retry' | 'later_comment'
  /** The run that was to send the reply. It is deleted if the reply was skipped. */
  runPath: string
}

export const failurePath = (
  workspace: string,
  { conversationId, postId }: Pick<Comment, 'conversationId' | 'postId'>,
): string => recordPath(workspace, 'commentFailures', `${conversationId}-${postId}`)

export function recordFailure(
  services: RecordServices,
  runPath: string,
  run: FlowRun,
  reason: FailureReason,
): void {
  const { records, clock } = services
  const workspace = workspaceOf(runPath)
  const commentId = run.commentId ?? ''
  const comment = records.get<Comment>(commentPath(workspace, commentId))
  if (!comment) {
    records.remove(runPath)
    return
  }
  const path = failurePath(workspace, comment)
  const conversationPath = recordPath(workspace, 'conversations', run.conversationId)
  const stored = records.get<StoredFailure>(path)
  const now = clock.now()
  const firstFailedAt = (stored?.commentId === commentId && timestampMs(stored.firstFailedAt)) || now
  const lastTryAt = firstFailedAt + DAY_MS
  const isRetrying = TEMPORARY_REASONS.includes(reason) && now < lastTryAt
  // Exponential backoff, until a day after the first failure.
  const nextRetryAt = new Date(Math.min(lastTryAt, now + Math.max(MINUTE_MS, now - firstFailedAt)))
  const failure: StoredFailure = {
    flowId: run.flowId,
    channelId: comment.channelId,
    conversationId: run.conversationId,
    commentId,
    status: isRetrying ? 'retrying' : SKIP_CODES[reason] ? 'skipped' : 'failed',
    reason,
    author: comment.author,
    commentText: comment.text,
    commentAt: comment.at,
    firstFailedAt: new Date(firstFailedAt),
    ...(isRetrying && { nextRetryAt }),
    runPath,
  }
  records.commit([
    setRecord(path, { ...failure }),
    // The run of a skipped answer is deleted. Otherwise the run stays, for the next retry or until a member sends the
    // answer again.
    failure.status === 'skipped'
      ? { path: runPath, delete: true }
      : patchRecord(runPath, [{ path: ['dueAt'], value: failure.nextRetryAt }]),
    ...buildFailureCountWrites(records, workspace, stored, -1),
    ...buildFailureCountWrites(records, workspace, failure, 1),
    // The start of the auto-reply has been counted already. Take that back for a skipped answer.
    ...(failure.status === 'skipped'
      ? buildStatsChangeWrites(services, workspace, run.flowId, [{ path: ['entries'], by: -1 }])
      : []),
  ])
  if (!isRetrying) {
    showSkipInThread(services, conversationPath, run.flowId, SKIP_CODES[reason] ?? 'send_failed')
  }
}

/**
 * Marks the stored failure for the same person and post as resolved, even if it was about an earlier comment. Add these
 * writes to the commit that sends the answer.
 */
export function buildFailureResolutionWrites(
  { records }: RecordServices,
  workspace: string,
  { commentId }: FlowRun,
): Write[] {
  const comment = commentId && records.get<Comment>(commentPath(workspace, commentId))
  const path = comment && failurePath(workspace, comment)
  const failure = path && records.get<StoredFailure>(path)
  if (!failure || failure.status === 'sent') return []
  const resolvedBy = failure.commentId === commentId ? (failure.resolvedBy ?? 'retry') : 'later_comment'
  return [
    mergeRecord(path, { status: 'sent', resolvedBy, nextRetryAt: null }),
    ...buildFailureCountWrites(records, workspace, failure, -1),
  ]
}

export function buildFailureCountWrites(
  records: RecordServices['records'],
  workspace: string,
  failure: StoredFailure | undefined,
  by: 1 | -1,
): Write[] {
  const path = recordPath(workspace, 'flows', failure?.flowId)
  if (failure?.status !== 'failed' || !records.get(path)) return []
  return [{ path, transforms: [{ fieldPath: 'stats.failedSends', increment: encode(by) }] }]
}

import { type Channel, isActive } from '../channels/channelHealth.ts'
import { HOUR_MS } from '../durations.ts'
import { createDocumentNormalizer, createNormalizer, parseDate, parseText } from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import type { Flow } from './flow.ts'

export const FAILURE_REASONS = [
  'meta_busy',
  'rate_limited',
  'no_permission',
  'reconnect',
  'person_unavailable',
  'too_old',
  'comment_gone',
  'blocked',
  'channel_off',
  'already_replied',
  'opted_out',
  'paused',
  'automation_off',
  'flow_off',
  'suspended',
  'refused',
  'unknown',
] as const

export type FailureReason = (typeof FAILURE_REASONS)[number]

/** A private answer to a public comment. The first attempt to send it failed or was skipped. */
export interface CommentFailure {
  id: string
  flowId?: string
  channelId?: string
  /** `retrying`, `failed`, `sent` or `skipped`. */
  status?: string
  reason?: string
  author: { name?: string; username?: string }
  commentText?: string
  commentAt?: Date
  firstFailedAt?: Date
  nextRetryAt?: Date
  /**
   * How the answer was sent in the end: by a member (`manual`), after a later comment by the same person
   * (`later_comment`) or by an automatic retry (`retry`).
   */
  resolvedBy?: string
}

export const normalizeCommentFailure = createDocumentNormalizer<CommentFailure>({
  flowId: parseText,
  channelId: parseText,
  status: parseText,
  reason: parseText,
  author: createNormalizer({ name: parseText, username: parseText }),
  commentText: parseText,
  commentAt: parseDate,
  firstFailedAt: parseDate,
  nextRetryAt: parseDate,
  resolvedBy: parseText,
})

/** Platforms accept private answers to a comment for seven days. One hour less leaves time for sending. */
export const RESEND_WINDOW_MS = 167 * HOUR_MS

export type ResendBlock = 'done' | 'too_old' | 'flow_off' | 'channel_off'

export function resendBlockReason(
  { status, commentAt, firstFailedAt }: CommentFailure,
  flow: Pick<Flow, 'enabled'> | null | undefined,
  channel: Pick<Channel, 'status'> | null | undefined,
  now = Date.now(),
): ResendBlock | null {
  if (status !== 'failed' && status !== 'retrying') return 'done'
  const at = timestampMs(commentAt ?? firstFailedAt)
  if (!at || now > at + RESEND_WINDOW_MS) return 'too_old'
  if (!flow?.enabled) return 'flow_off'
  return channel && isActive(channel) ? null : 'channel_off'
}

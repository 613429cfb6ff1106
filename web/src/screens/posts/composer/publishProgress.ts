import { PAUSED_UPLOAD_CODES, WAITING_CODES } from '../../../../../shared/channels/platform.ts'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'

/** `inbox`: delivered to the inbox of the TikTok app. `later`: waits for a quota or rate limit. */
export type PublishProgressState =
  'waiting' | 'sending' | 'processing' | 'finishing' | 'published' | 'inbox' | 'failed' | 'later'

/** `runStart` is when the current attempt to publish the post started, or 0 if there is none. */
export function targetProgressState(
  target: PostTarget | undefined,
  hasVideo: boolean,
  runStart: number,
): PublishProgressState {
  if (!target) return 'waiting'
  const { status, errorCode, containerId } = target
  if (status === 'published') return target.tiktokStatus === 'inbox' ? 'inbox' : 'published'
  if (runStart === 0 || timestampMs(target.lastAttemptAt) < runStart) return 'waiting'
  if (status === 'failed') {
    if (PAUSED_UPLOAD_CODES.includes(errorCode ?? '')) return 'sending'
    if (errorCode === 'tiktok_processing') return 'processing'
    return WAITING_CODES.includes(errorCode ?? '') ? 'later' : 'failed'
  }
  if (status !== 'publishing') return 'waiting'
  if (!containerId) return 'sending'
  return hasVideo ? 'processing' : 'finishing'
}

import { PAUSED_UPLOAD_CODES } from '../../shared/channels/platform.ts'
import type { PostTargets } from '../../shared/posts/post.ts'

/** A post's failed channels become "pending" again, except paused uploads, which can continue where they stopped. */
export function resetFailedTargets(targets: PostTargets): PostTargets {
  const cleared = Object.entries(targets).map(([id, target]) => {
    const isReset = target.status === 'failed' && !PAUSED_UPLOAD_CODES.includes(target.errorCode ?? '')
    return [id, isReset ? { ...target, status: 'pending', error: null, errorCode: null } : target] as const
  })
  return Object.fromEntries(cleared) as PostTargets
}

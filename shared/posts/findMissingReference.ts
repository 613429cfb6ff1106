import { enabledTargets, type Post } from './post.ts'
import { targetMediaIds } from './targets.ts'

/**
 * What a post lacks: an account that was disconnected, or media or an auto-reply (`automation`) that were deleted.
 * `both` means media and the auto-reply. `paused`: the auto-reply still exists, but is paused.
 */
export type MissingReference = 'account' | 'media' | 'automation' | 'both' | 'paused'

export function mediaIdsOf(post: Pick<Post, 'mediaIds' | 'targets'>): string[] {
  const targets = enabledTargets(post)
  const ids =
    targets.length > 0 ? targets.flatMap(([, target]) => targetMediaIds(post, target)) : (post.mediaIds ?? [])
  return [...new Set(ids)]
}

interface ReferenceChecks {
  isAccountGone: (id: string) => boolean
  isMediumGone: (id: string) => boolean
  isFlowGone: (id: string) => boolean
  isFlowPaused: (id: string) => boolean
}

export function findMissingReference(post: Post, checks: ReferenceChecks): MissingReference | undefined {
  const { status, automation } = post
  if (status !== 'draft' && status !== 'scheduled') return undefined
  const lacksMedia = mediaIdsOf(post).some(checks.isMediumGone)
  const lacksFlow = automation ? checks.isFlowGone(automation.flowId) : false
  if (lacksMedia) return lacksFlow ? 'both' : 'media'
  const lacksAccount = enabledTargets(post).some(
    ([id, target]) => target.status !== 'published' && checks.isAccountGone(id),
  )
  if (lacksAccount) return 'account'
  if (lacksFlow) return 'automation'
  return status === 'scheduled' && automation && checks.isFlowPaused(automation.flowId) ? 'paused' : undefined
}

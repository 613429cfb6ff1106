import type { Post } from './post.ts'
import { targetMediaIds } from './targets.ts'

/** What a post names and the workspace has no longer. */
export type Missing = 'media' | 'automation' | 'both'

/** The pictures and videos that a post goes out with, on any of its channels. */
export function mediaIdsOf(post: Pick<Post, 'mediaIds' | 'targets'>): string[] {
  const targets = Object.values(post.targets ?? {}).filter(({ enabled }) => enabled !== false)
  const ids =
    targets.length > 0 ? targets.flatMap((target) => targetMediaIds(post, target)) : (post.mediaIds ?? [])
  return [...new Set(ids)]
}

interface Gone {
  media: (id: string) => boolean
  flow: (id: string) => boolean
}

/** Of a post that is yet to go out: what it would have to go out without. */
export function missingFrom(post: Post, isGone: Gone): Missing | undefined {
  if (post.status !== 'draft' && post.status !== 'scheduled') return undefined
  const lacksMedia = mediaIdsOf(post).some(isGone.media)
  const lacksFlow = Boolean(post.automation && isGone.flow(post.automation.flowId))
  if (lacksMedia && lacksFlow) return 'both'
  return (lacksMedia && 'media') || (lacksFlow && 'automation') || undefined
}

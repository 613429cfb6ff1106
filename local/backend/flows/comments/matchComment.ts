import type { Flow } from '../../../../shared/flows/flow.ts'
import { toRecord } from '../../../../shared/stored.ts'
import { findMatchingFlow, listActiveFlows } from '../matchFlow.ts'
import type { Comment } from './comment.ts'
import { listResolvedPosts } from './resolvedPosts.ts'

/**
 * `findMatchingFlow` prefers an auto-reply with a matching keyword to one that answers any comment. Otherwise the first
 * in the list wins, so those for this post come before those for all posts.
 */
export function matchComment<One extends Flow>(
  flows: readonly One[],
  { channelId, postId, text }: Comment,
): One | undefined {
  const activeFlows = listActiveFlows(flows, 'comment_keyword', channelId)
  const forThisPost = activeFlows.filter((flow) => isFor(flow, postId))
  const forAnyPost = activeFlows.filter(({ trigger }) => trigger.postIds === 'any')
  return findMatchingFlow([...forThisPost, ...forAnyPost], text)
}

/** Posts that were linked to the auto-reply in the composer always count, even if its trigger names other posts. */
function isFor(flow: Flow, postId: string): boolean {
  const { postIds } = flow.trigger
  const isItsOwn = Object.values(toRecord(flow.boundPosts)).some(
    (post) => toRecord(post).externalPostId === postId,
  )
  if (isItsOwn) return true
  if (postIds === 'next') {
    return Object.values(listResolvedPosts(flow)).some((post) => post.postId === postId)
  }
  return Array.isArray(postIds) && postIds.includes(postId)
}

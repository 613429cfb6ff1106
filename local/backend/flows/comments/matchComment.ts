import type { Flow } from '../../../../shared/flows/flow.ts'
import { recordOf } from '../../../../shared/stored.ts'
import { answering, listeningFlows } from '../matchFlow.ts'
import type { Comment } from './comment.ts'
import { resolvedPostsOf } from './resolvedPosts.ts'

/**
 * The auto-reply that answers a comment: one whose word is said goes before one that takes any, one for this post
 * before one for every post.
 */
export function matchComment<One extends Flow>(
  flows: readonly One[],
  { channelId, postId, text }: Comment,
): One | undefined {
  const listening = listeningFlows(flows, 'comment_keyword', channelId)
  const forThisPost = listening.filter((flow) => isFor(flow, postId))
  const forAnyPost = listening.filter(({ trigger }) => trigger.postIds === 'any')
  return answering([...forThisPost, ...forAnyPost], text)
}

/** Whichever posts it is for, a post that was written with it counts as well. */
function isFor(flow: Flow, postId: string): boolean {
  const { postIds } = flow.trigger
  const isItsOwn = Object.values(recordOf(flow.boundPosts)).some(
    (post) => recordOf(post).externalPostId === postId,
  )
  if (isItsOwn) return true
  if (postIds === 'next') {
    return Object.values(resolvedPostsOf(flow)).some((post) => post.postId === postId)
  }
  return Array.isArray(postIds) && postIds.includes(postId)
}

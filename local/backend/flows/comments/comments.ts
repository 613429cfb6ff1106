/*
 * Gathers the comment calls into one object: resending a private reply, and listing recent posts
 * for members, with each post's time, where it has one, turned into an ISO string.
 */
import type { FlowOperations } from '../../../../shared/flows/operations.ts'
import { type OperationsOf, requireMember } from '../../call.ts'
import { collectRecentPosts } from './collectRecentPosts.ts'
import { resendCommentReply } from './resendCommentReply.ts'

export const comments = {
  resendCommentReply,

  listRecentPosts(call) {
    const { workspace } = requireMember(call)
    const posts = collectRecentPosts(call, workspace)
    return { posts: posts.map((post) => ({ ...post, at: post.at?.toISOString() })) }
  },
} satisfies Partial<OperationsOf<FlowOperations>>

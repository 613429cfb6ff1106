import { type Operations, requireMember } from '../../call.ts'
import { recentPosts } from './recentPosts.ts'
import { resendCommentReply } from './resendCommentReply.ts'

export const comments: Operations = {
  resendCommentReply,

  listRecentPosts(call) {
    const { workspace } = requireMember(call)
    const posts = recentPosts(call, workspace)
    return { posts: posts.map((post) => ({ ...post, at: post.at?.toISOString() })) }
  },
}

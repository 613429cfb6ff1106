import { anyMemberOf, type Operations } from '../../call.ts'
import { recentPosts } from './recentPosts.ts'
import { resendCommentReply } from './resendCommentReply.ts'

export const comments: Operations = {
  resendCommentReply,

  listRecentPosts(call) {
    const { workspace } = anyMemberOf(call)
    const posts = recentPosts(call, workspace)
    return { posts: posts.map((post) => ({ ...post, at: post.at?.toISOString() })) }
  },
}

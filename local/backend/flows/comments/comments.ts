import { WORKSPACE_ROLES } from '../../../../shared/workspaces/roles.ts'
import { memberOf, type Operations } from '../../call.ts'
import { recentPosts } from './recentPosts.ts'
import { resendCommentReply } from './resend.ts'

export const comments: Operations = {
  resendCommentReply,

  listRecentPosts(call) {
    const { wsId } = memberOf(call, WORKSPACE_ROLES)
    const posts = recentPosts(call, `workspaces/${wsId}`)
    return { posts: posts.map((post) => ({ ...post, at: post.at?.toISOString() })) }
  },
}

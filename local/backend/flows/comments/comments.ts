import { WORKSPACE_ROLES } from '../../../../shared/workspaces/roles.ts'
import { memberOf, type Operations } from '../../call.ts'
import { recentPosts } from './recentPosts.ts'

/** What members see of posts and their comments when they make automations. */
export const comments: Operations = {
  listRecentPosts(call) {
    const { wsId } = memberOf(call, WORKSPACE_ROLES)
    const posts = recentPosts(call, `workspaces/${wsId}`)
    return { posts: posts.map((post) => ({ ...post, at: post.at?.toISOString() })) }
  },
}

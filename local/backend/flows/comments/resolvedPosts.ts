import type { Flow, ResolvedPost } from '../../../../shared/flows/flow.ts'
import { currentResolvedPost } from '../../../../shared/flows/normalizeFlow.ts'

/**
 * An auto-reply can wait for the next post of an account, to answer the comments on it. Returns the posts found so far,
 * by the account's channel id. Leaves out those from before a member last made it wait for a new post.
 */
export const listResolvedPosts = (flow: Flow): Record<string, ResolvedPost> =>
  Object.fromEntries(
    Object.keys(flow.resolvedPosts ?? {}).flatMap((channelId) => {
      const post = currentResolvedPost(flow, channelId)
      return post ? [[channelId, post]] : []
    }),
  )

import type { Flow, ResolvedPost } from '../../../../shared/flows/flow.ts'
import { currentResolvedPost } from '../../../../shared/flows/normalizeFlow.ts'

/**
 * By channel id: the posts that an auto-reply for "the next post" has found. One post can be published to several
 * channels.
 */
export const resolvedPostsOf = (flow: Flow): Record<string, ResolvedPost> =>
  Object.fromEntries(
    Object.keys(flow.resolvedPosts ?? {}).flatMap((channelId) => {
      const post = currentResolvedPost(flow, channelId)
      return post ? [[channelId, post]] : []
    }),
  )

import type { Flow, ResolvedPost } from '../../../../shared/flows/flow.ts'
import { currentResolvedPost } from '../../../../shared/flows/normalizeFlow.ts'

/** The posts that an auto-reply for the next post has found, by channel: one post can be published to several. */
export const resolvedPostsOf = (flow: Flow): Record<string, ResolvedPost> =>
  Object.fromEntries(
    Object.keys(flow.resolvedPosts ?? {}).flatMap((channelId) => {
      const post = currentResolvedPost(flow, channelId)
      return post ? [[channelId, post]] : []
    }),
  )

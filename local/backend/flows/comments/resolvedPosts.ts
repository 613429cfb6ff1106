import type { Flow, ResolvedPost } from '../../../../shared/flows/flow.ts'
import { currentResolvedPost } from '../../../../shared/flows/normalizeFlow.ts'

/** What an auto-reply for the next post has taken, by channel: one post can go out to several. */
export const resolvedPostsOf = (flow: Flow): Record<string, ResolvedPost> =>
  Object.fromEntries(
    Object.keys(flow.resolvedPosts ?? {}).flatMap((channelId) => {
      const post = currentResolvedPost(flow, channelId)
      return post ? [[channelId, post]] : []
    }),
  )

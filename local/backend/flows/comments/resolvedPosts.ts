import type { Flow, ResolvedPost } from '../../../../shared/flows/flow.ts'
import { currentResolvedPost } from '../../../../shared/flows/normalizeFlow.ts'

/**
 * An auto-reply may be set to answer comments on "the next post". Returns the post that it has found on each channel,
 * by channel id.
 */
export const findNextPosts = (flow: Flow): Record<string, ResolvedPost> =>
  Object.fromEntries(
    Object.keys(flow.resolvedPosts ?? {}).flatMap((channelId) => {
      const post = currentResolvedPost(flow, channelId)
      return post ? [[channelId, post]] : []
    }),
  )

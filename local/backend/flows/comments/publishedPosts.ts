/*
 * Builds the writes that link a newly published item to automations, and leaves it to the caller
 * to commit them. The automation named by the post gets an entry in `boundPosts`, whether it is
 * enabled or not. Enabled ones on the channel that wait for the next post get an entry in
 * `resolvedPosts`.
 */
import { FLOW_PLATFORMS } from '../../../../shared/flows/flow.ts'
import { flowsOnChannel } from '../../../../shared/flows/flowsOnChannel.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { patchRecord, workspaceOf } from '../../../documents/records.ts'
import { idOf } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import {
  canBeCommented,
  type PublishedItem,
  permalinkOf,
  publishedPath,
} from '../../../publishing/published.ts'
import type { PublishingServices } from '../../../services.ts'
import { flowPath, flowsOf } from '../flowRecords.ts'
import { pinnedPosts } from './pinnedPosts.ts'

/** Tells automations of a post that goes out to a channel: the one that it names, and those that wait for the next. */
export function flowWrites(
  services: PublishingServices,
  postPath: string,
  { automation }: Post,
  channelId: string,
  item: PublishedItem,
): Write[] {
  if (!FLOW_PLATFORMS.includes(item.platform) || !canBeCommented(item)) return []
  const itemPath = publishedPath(postPath, channelId)
  const id = idOf(itemPath)
  const permalink = services.origin + permalinkOf(itemPath)
  const workspace = workspaceOf(postPath)
  const flows = flowsOf(services, workspace)
  const bound = flows.filter((flow) => flow.id === automation?.flowId)
  const waiting = flowsOnChannel(flows, 'comment_keyword', channelId).filter(
    (flow) => flow.enabled && flow.trigger.postIds === 'next',
  )
  return [
    ...bound.map((flow) =>
      patchRecord(flowPath(workspace, flow.id), [
        { path: ['boundPosts', id], value: { externalPostId: id, permalink } },
      ]),
    ),
    ...waiting.flatMap((flow) => {
      const pinned = pinnedPosts(flow)
      // One post can go out to several channels, so each pinned entry is compared with this post's
      // id on that entry's own channel. If channel A holds this same post, channel B is added
      // beside it. If A holds another post, the automation has had its next post and is left
      // alone.
      const isAnother = Object.entries(pinned).some(
        ([channel, { postId }]) => postId !== idOf(publishedPath(postPath, channel)),
      )
      if (isAnother) return []
      const post = { postId: id, permalink, armedAt: flow.trigger.armedAt }
      // This replaces the whole map, so the entries of other channels must be carried over.
      return [
        patchRecord(flowPath(workspace, flow.id), [
          { path: ['resolvedPosts'], value: { ...pinned, [channelId]: post } },
        ]),
      ]
    }),
  ]
}

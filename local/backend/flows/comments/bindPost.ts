import { shortText } from '../../../../shared/channels/platform.ts'
import { FLOW_PLATFORMS, type Flow, type PostSummary } from '../../../../shared/flows/flow.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { toRecord } from '../../../../shared/stored.ts'
import { patchRecord, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import {
  canBeCommented,
  type PublishedItem,
  permalinkOf,
  publishedPath,
} from '../../../publishing/publishedItem.ts'
import type { PublishingServices } from '../../../services.ts'
import { flowOf, flowPath, listFlows } from '../flowRecords.ts'
import { listActiveFlows } from '../matchFlow.ts'
import { listResolvedPosts } from './resolvedPosts.ts'

/**
 * Links a published post with the auto-replies for its comments: the one that was chosen for it in the composer, and
 * those that wait for "the next post".
 */
export function buildPostBindingWrites(
  services: PublishingServices,
  postPath: string,
  { automation }: Post,
  channelId: string,
  item: PublishedItem,
): Write[] {
  if (!FLOW_PLATFORMS.includes(item.platform) || !canBeCommented(item)) return []
  const itemPath = publishedPath(postPath, channelId)
  const id = idInPath(itemPath)
  const postSummary: PostSummary = {
    permalink: services.origin + permalinkOf(itemPath),
    text: shortText(item.text, 60),
    platform: item.platform,
  }
  const workspace = workspaceOf(postPath)
  const chosenFlow = flowOf(services, workspace, automation?.flowId ?? '')
  const flows = listFlows(services, workspace, 'comment_keyword')
  const waitingFlows = listActiveFlows(flows, 'comment_keyword', channelId).filter(
    (flow) => flow.trigger.postIds === 'next' && canBindPost(flow, postPath),
  )
  return [
    ...(chosenFlow
      ? [
          patchRecord(flowPath(workspace, chosenFlow.id), [
            { path: ['boundPosts', id], value: { externalPostId: id, ...postSummary } },
            ...findSurplusPosts(chosenFlow).map((old) => ({ path: ['boundPosts', old], value: undefined })),
          ]),
        ]
      : []),
    ...waitingFlows.map((flow) => {
      const post = { postId: id, ...postSummary, armedAt: flow.trigger.armedAt }
      return patchRecord(flowPath(workspace, flow.id), [
        { path: ['resolvedPosts'], value: { ...listResolvedPosts(flow), [channelId]: post } },
      ])
    }),
  ]
}

const MAX_BOUND_POSTS = 1000

/** The ids of the oldest linked posts, if they must make room for a new one. */
const findSurplusPosts = ({ boundPosts }: Flow): string[] =>
  Object.keys(toRecord(boundPosts)).slice(0, 1 - MAX_BOUND_POSTS)

/**
 * An auto-reply for "the next post" gets a single post. It can get that post on several channels, but no other post.
 */
const canBindPost = (flow: Flow, postPath: string): boolean =>
  Object.entries(listResolvedPosts(flow)).every(
    ([channelId, { postId }]) => postId === idInPath(publishedPath(postPath, channelId)),
  )

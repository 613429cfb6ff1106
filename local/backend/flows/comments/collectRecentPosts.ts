/*
 * Collects a workspace's posts that can be commented, newest first. Each channel that is on a flow
 * platform and not disconnected adds its published posts and a few invented ones. The lists are
 * joined, sorted and only then cut to the limit, so the limit applies to the workspace and not to
 * each channel.
 */
import { type Channel, isDisconnected } from '../../../../shared/channels/channelHealth.ts'
import { DAY_MS } from '../../../../shared/durations.ts'
import { FLOW_PLATFORMS } from '../../../../shared/flows/flow.ts'
import type { RecentPost } from '../../../../shared/flows/recentPost.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { hashText } from '../../../accounts/tokens.ts'
import { idInPath } from '../../../documents/store.ts'
import { mainLanguageOf } from '../../../language.ts'
import { SAMPLE_CAPTIONS } from '../../../platforms/sampleCaptions.ts'
import { samplePortraitUrl } from '../../../platforms/samplePicture.ts'
import {
  canBeCommented,
  getItemKind,
  getThumbnailUrl,
  listPublishedItems,
} from '../../../publishing/publishedItem.ts'
import type { Services } from '../../../services.ts'

const MAX_POSTS = 60
const SAMPLES = 3

/**
 * With many recent posts, a channel's samples can drop out of the result, since they are sorted
 * and cut like real posts.
 */
export function collectRecentPosts(services: Services, workspace: string): RecentPost[] {
  return services.records
    .listIn(workspace, 'channels')
    .filter((channel) => FLOW_PLATFORMS.includes(channel.platform) && !isDisconnected(channel))
    .flatMap((channel) => [
      ...listPublishedPosts(services, workspace, channel),
      ...buildSamplePosts(services, workspace, channel),
    ])
    .sort((a, b) => timestampMs(b.at) - timestampMs(a.at))
    .slice(0, MAX_POSTS)
}

/**
 * Leaves out published items that can't be commented. The id is taken from the item's path, as in
 * `buildPostBindingWrites`, so both name a post alike.
 */
const listPublishedPosts = (services: Services, workspace: string, { id, platform }: Channel): RecentPost[] =>
  listPublishedItems(services, workspace, id)
    .filter(([, item]) => canBeCommented(item))
    .map(([path, item]) => ({
      id: idInPath(path),
      channelId: id,
      platform,
      text: item.text,
      type: getItemKind(item),
      at: item.publishedAt,
      thumbnailUrl: getThumbnailUrl(item),
    }))

/**
 * Invented posts. They stand for those that the business published in the platform's own app before it connected the
 * account.
 */
function buildSamplePosts(
  { records, clock, origin }: Services,
  workspace: string,
  { id, platform, connectedAt }: Channel,
): RecentPost[] {
  const captions = SAMPLE_CAPTIONS[mainLanguageOf(records, workspace)]
  // Four hex digits of the hash give a number from 0 to 65535. It depends on the channel's id, so
  // that channels can start at different captions and pictures.
  const firstSample = Number.parseInt(hashText(id).slice(0, 4), 16)
  // Without a usable connection time, the samples are dated back from now.
  const connected = timestampMs(connectedAt) || clock.now()
  // If `firstSample` is 258, the pictures are 58, 59 and 60, and the dates lie 3, 6 and 9 days
  // before the connection. The remainder keeps the caption index within the list, whatever its
  // length.
  return Array.from({ length: SAMPLES }, (_, index) => ({
    id: `sample${index + 1}-${id}`,
    channelId: id,
    platform,
    text: captions[(firstSample + index) % captions.length],
    type: 'image',
    at: new Date(connected - (index + 1) * 3 * DAY_MS),
    thumbnailUrl: samplePortraitUrl(origin, (firstSample + index) % 100),
  }))
}

import { isPublishPlatform } from '../../../shared/channels/channelSpecs.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { buildPostContent, newTarget, type Post, type PostStatus } from '../../../shared/posts/post.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { newId, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { PublishingServices } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'
import { findScheduleProblems } from './findScheduleProblems.ts'

interface PostOptions {
  uid: string
  /** The feature that made the post, such as `manager` for the agent. */
  source: string
  text: string
  channelIds: string[]
  mediaIds?: string[]
  hashtags?: string[]
  pillar?: string
  ideaId?: string
  /** When to publish. Without it, the post is a draft. */
  at?: Date
  /** The language of `problems`. The default is the workspace's language. */
  lang?: MainLanguage
}

interface NewPost {
  postId: string
  status: PostStatus
  /** Why the post can't be published at its time, and so became a draft. */
  problems: string[]
  post: Post
  write: Write
}

export function buildPost(services: PublishingServices, workspace: string, options: PostOptions): NewPost {
  const { text, channelIds, mediaIds = [], hashtags = [], pillar, ideaId, at, lang, uid, source } = options
  const { records, clock } = services
  const media = mediaIds.flatMap((id) => records.readIn(workspace, 'media', id) ?? [])
  const targets = channelIds.flatMap((id) => {
    const platform = records.readIn(workspace, 'channels', id)?.platform
    return isPublishPlatform(platform) ? [[id, newTarget({ platform }, { media, hashtags })] as const] : []
  })
  const content = buildPostContent({
    baseText: text,
    mediaIds,
    targets: Object.fromEntries(targets),
    pillar,
    timezone: timeZoneOf(services.records, workspace),
  })
  const postId = newId()
  const problems = at ? findScheduleProblems(services, workspace, { ...content, id: postId }, at, lang) : []
  const status: PostStatus = at && problems.length === 0 ? 'scheduled' : 'draft'
  const now = clock.now()
  const post = {
    ...content,
    status,
    // With a date in the past, the draft would be hidden in an old week of the calendar.
    scheduledAt: at && at.getTime() > now ? at : null,
    retryAt: null,
    waitingSince: null,
    createdBy: uid,
    source,
    ...(ideaId && { ideaId }),
    createdAt: new Date(now),
    updatedAt: new Date(now),
  }
  const write = setRecord(recordPath(workspace, 'posts', postId), post)
  return { postId, status, problems, post: { ...post, id: postId }, write }
}

import { isPublishPlatform } from '../../../shared/channels/channelSpecs.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { newTarget, type Post, type PostStatus, postContent } from '../../../shared/posts/post.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { newId, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { PublishingServices } from '../../services.ts'
import { zoneIn } from '../../zoneIn.ts'
import { scheduleProblems } from './scheduleProblems.ts'

interface WantedPost {
  uid: string
  /** Who made it, such as `plan`. */
  source: string
  text: string
  channelIds: string[]
  mediaIds?: string[]
  hashtags?: string[]
  pillar?: string
  /** The saved idea that it is made from. */
  ideaId?: string
  /** Without a time it is a draft. */
  at?: Date
  /** What its problems are told in: the workspace's language when not given. */
  lang?: MainLanguage
}

interface NewPost {
  postId: string
  status: PostStatus
  /** Why it can't go out at its time, and so became a draft. */
  problems: string[]
  /** As it will be stored by `write`. */
  post: Post
  write: Write
}

/** A post as the composer begins one, scheduled where nothing keeps it from going out. */
export function newPost(services: PublishingServices, workspace: string, wanted: WantedPost): NewPost {
  const { text, channelIds, mediaIds = [], hashtags = [], pillar, ideaId, at, lang, uid, source } = wanted
  const { records, clock } = services
  const media = mediaIds.flatMap((id) => records.readIn(workspace, 'media', id) ?? [])
  const targets = channelIds.flatMap((id) => {
    const platform = records.readIn(workspace, 'channels', id)?.platform
    return isPublishPlatform(platform) ? [[id, newTarget({ platform }, { media, hashtags })] as const] : []
  })
  const content = postContent({
    baseText: text,
    mediaIds,
    targets: Object.fromEntries(targets),
    pillar,
    timezone: zoneIn(services.records, workspace),
  })
  const postId = newId()
  const problems = at ? scheduleProblems(services, workspace, { ...content, id: postId }, at, lang) : []
  const status: PostStatus = at && problems.length === 0 ? 'scheduled' : 'draft'
  const now = clock.now()
  const post = {
    ...content,
    status,
    // A draft whose day has passed would lie where nobody looks.
    scheduledAt: at && at.getTime() > now ? at : null,
    retryAt: null,
    waitingSince: null,
    createdBy: uid,
    source,
    ...(ideaId && { ideaId }),
    createdAt: new Date(now),
    updatedAt: new Date(now),
  }
  const write = setRecord(pathIn(workspace, 'posts', postId), post)
  return { postId, status, problems, post: { ...post, id: postId }, write }
}

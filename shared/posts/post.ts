import { CHANNEL_SPECS, type Platform, type PostFormat } from '../channels/channelSpecs.ts'
import { parseTextOrEmpty } from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { truncate } from '../truncate.ts'
import { type KnownMedia, mediaFormatFor, targetMediaIds } from './targets.ts'
import { type TikTokApproval, type TikTokPostSettings, tiktokSettings } from './tiktok.ts'

export const POST_STATUSES = [
  'draft',
  'scheduled',
  'publishing',
  'published',
  'partial',
  'failed',
  'cancelled',
] as const

/** `partial`: only some of the channels have published the post. */
export type PostStatus = (typeof POST_STATUSES)[number]

/** A post with one of these statuses completes the lesson "Your first post" in the Academy. */
export const LIVE_POST_STATUSES = [
  'scheduled',
  'publishing',
  'published',
  'partial',
] as const satisfies readonly PostStatus[]

/** A new post has no status yet. */
export const isEditable = (status: PostStatus | undefined): boolean =>
  status === undefined || status === 'draft' || status === 'scheduled' || status === 'cancelled'

export const hasFailed = ({ status }: Pick<Post, 'status'>): boolean =>
  status === 'failed' || status === 'partial'

export const TARGET_STATUSES = ['pending', 'publishing', 'published', 'failed'] as const

export type TargetStatus = (typeof TARGET_STATUSES)[number]

/** The backend writes these fields. */
interface TargetResults {
  status?: TargetStatus
  externalPostId?: string | null
  permalink?: string | null
  /** The platform's id of an unfinished upload. */
  containerId?: string | null
  // Only the hosted backend uses `createStartedAt`, `scrubbedAt`, `youtube` and `uploadUnfinished`.
  createStartedAt?: unknown
  scrubbedAt?: unknown
  youtube?: unknown
  /** `inbox`: delivered to the inbox of the TikTok app, where the user finishes the post. */
  tiktokStatus?: string | null
  /** Why the post went to the inbox of the TikTok app. `not_approved`: no member has approved exactly this content. */
  tiktokInboxReason?: string | null
  uploadUnfinished?: unknown
  error?: string | null
  errorCode?: string | null
  attempts?: number
  lastAttemptAt?: unknown
  publishedAt?: unknown
}

export const SERVER_TARGET_FIELDS = [
  'status',
  'externalPostId',
  'permalink',
  'containerId',
  'createStartedAt',
  'scrubbedAt',
  'youtube',
  'tiktokStatus',
  'tiktokInboxReason',
  'uploadUnfinished',
  'error',
  'errorCode',
  'attempts',
  'lastAttemptAt',
  'publishedAt',
] as const satisfies readonly (keyof TargetResults)[]

/** A post's version for one channel. */
export interface PostTarget extends TargetResults {
  platform: Platform
  /** Missing means true. */
  enabled?: boolean
  /** Null or empty uses the post's `baseText`. */
  text?: string | null
  hashtags?: string[]
  firstComment?: string
  format?: PostFormat
  /** Only for YouTube videos and pins. */
  title?: string
  /** Only for YouTube videos. */
  privacy?: 'public' | 'unlisted' | 'private'
  /** Null or empty uses the post's media. */
  mediaIds?: string[] | null
  tiktok?: TikTokPostSettings
  tiktokApproval?: TikTokApproval | null
  /** Null or undefined uses the channel's default board. */
  boardId?: string | null
  /** Null or undefined uses the post's link. An empty text removes it from this channel. */
  link?: string | null
}

/** By channel id. */
export type PostTargets = Record<string, PostTarget>

/** The auto-reply (`Flow`) that answers the comments under the published post. */
export interface PostAutomation {
  flowId: string
  name: string
}

/** A review of the post by somebody outside the workspace, such as a client of the business. */
export interface PostReview {
  state?: 'pending' | 'approved' | 'changes'
  clientName?: string
  note?: string
  /**
   * When the client was asked. After the answer: when the client had opened the page, so that later edits count as
   * changes since the answer.
   */
  at?: unknown
}

/** The state of a post that is repeated automatically. */
export interface PostEvergreen {
  on?: boolean
  count?: number
  lastAt?: unknown
}

export interface PostEdit {
  baseText: string
  mediaIds: string[]
  link: string
  targets: PostTargets
  /** The theme that the post is about. */
  pillar?: string | null
  automation?: PostAutomation | null
}

export interface Post extends Partial<PostEdit> {
  id: string
  status?: PostStatus
  timezone?: string
  scheduledAt?: unknown
  /**
   * When to try next, for example after a temporary error. Used instead of `scheduledAt`, which stays the post's time
   * in the calendar.
   */
  retryAt?: unknown
  /** Since when the backend has been retrying after temporary errors. */
  waitingSince?: unknown
  updatedAt?: unknown
  createdAt?: unknown
  createdBy?: string
  /** Where the post was created, such as `web`, `plan` or `evergreen`. */
  source?: string
  ideaId?: string
  error?: string | null
  attempts?: number
  review?: PostReview
  evergreen?: PostEvergreen
  evergreenOf?: string
  /**
   * Why a member should look at this post, the automatic copy of an evergreen one. `ai_failed`: its text was not
   * rewritten. `needs_you`: it can't be published without a member.
   */
  evergreenNote?: 'ai_failed' | 'needs_you'
  /** When the post became a draft because its workspace was suspended. */
  heldAt?: unknown
}

export const isUneditedSinceHeld = ({ heldAt, updatedAt }: Pick<Post, 'heldAt' | 'updatedAt'>): boolean =>
  timestampMs(updatedAt) === timestampMs(heldAt)

export const enabledTargets = ({ targets = {} }: Pick<Post, 'targets'>): [string, PostTarget][] =>
  Object.entries(targets).filter(([, { enabled }]) => enabled !== false)

export function mediaIdsOf(post: Pick<Post, 'mediaIds' | 'targets'>): string[] {
  const targets = enabledTargets(post)
  const ids =
    targets.length > 0 ? targets.flatMap(([, target]) => targetMediaIds(post, target)) : (post.mediaIds ?? [])
  return [...new Set(ids)]
}

export const defaultFormat = (platform: Platform): PostFormat => CHANNEL_SPECS[platform].formats[0]

interface NewTargetOptions {
  media?: readonly KnownMedia[]
  hashtags?: string[]
}

export function newTarget(
  { platform }: { platform: Platform },
  { media = [], hashtags = [] }: NewTargetOptions = {},
): PostTarget {
  return {
    platform,
    enabled: true,
    text: null,
    hashtags: hashtags.slice(0, CHANNEL_SPECS[platform].maxHashtags),
    firstComment: '',
    format: mediaFormatFor(platform, media) ?? defaultFormat(platform),
    title: '',
    privacy: 'public',
    mediaIds: null,
    status: 'pending',
    ...(platform === 'tiktok' && { tiktok: tiktokSettings() }),
  }
}

export function cleanAutomation(value: unknown): PostAutomation | null {
  const { flowId, name } = (value ?? {}) as Partial<Record<keyof PostAutomation, unknown>>
  if (typeof flowId !== 'string' || !flowId) return null
  return { flowId: flowId.slice(0, 60), name: truncate(parseTextOrEmpty(name), 80) }
}

export function buildPostContent(data: Partial<PostEdit> & { timezone?: string }) {
  return {
    baseText: data.baseText || '',
    mediaIds: data.mediaIds ?? [],
    link: data.link || '',
    targets: data.targets ?? {},
    pillar: data.pillar ?? null,
    automation: cleanAutomation(data.automation),
    timezone: data.timezone || 'Europe/Stockholm',
  }
}

export function copyPostContent(post: Partial<Post>) {
  const content = buildPostContent(post)
  const targets = Object.entries(content.targets).map(([id, target]) => [id, copyTarget(target)] as const)
  return { ...content, targets: Object.fromEntries(targets) }
}

function copyTarget(target: PostTarget): PostTarget {
  return {
    ...target,
    ...Object.fromEntries(SERVER_TARGET_FIELDS.map((field) => [field, null])),
    status: 'pending',
    attempts: 0,
    tiktokApproval: null,
    ...(target.platform === 'tiktok' && { tiktok: { ...tiktokSettings(target.tiktok), privacyLevel: null } }),
  }
}

/**
 * Clears the publishing results of targets that the stored post doesn't have, such as a channel that was removed and
 * added again.
 */
export function resetAddedTargets(edited: PostTargets, stored: PostTargets = {}): PostTargets {
  const added = Object.entries(edited).filter(([id]) => !stored[id])
  const emptyResults = added.map(([id, { platform }]) => [id, { platform, status: 'pending' }] as const)
  return mergeServerTargetFields(edited, Object.fromEntries(emptyResults))
}

export function mergeServerTargetFields(edited: PostTargets, live: PostTargets): PostTargets {
  const merged = Object.entries(edited).map(([id, target]) => {
    const results = live[id]
    if (!target || !results) return [id, target] as const
    const next: Record<string, unknown> = { ...target }
    for (const field of SERVER_TARGET_FIELDS) {
      if (field in results) next[field] = results[field]
      else delete next[field]
    }
    return [id, next as unknown as PostTarget] as const
  })
  return Object.fromEntries(merged)
}

import { CHANNEL_SPECS, type Platform, type PostFormat } from '../channels/channelSpecs.ts'
import { startOf } from '../cutText.ts'
import { plainTextOf } from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { type KnownMedia, mediaFormatFor } from './targets.ts'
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

/** `partial`: some channels have it, others refused it. */
export type PostStatus = (typeof POST_STATUSES)[number]

/** A workspace that has such a post has made one. */
export const LIVE_POST_STATUSES = [
  'scheduled',
  'publishing',
  'published',
  'partial',
] as const satisfies readonly PostStatus[]

/** Whether people may still change a post; a new one has no status. */
export const isEditable = (status: PostStatus | undefined): boolean =>
  status === undefined || status === 'draft' || status === 'scheduled' || status === 'cancelled'

/** Whether it did not go out everywhere. */
export const hasFailed = ({ status }: Pick<Post, 'status'>): boolean =>
  status === 'failed' || status === 'partial'

export const TARGET_STATUSES = ['pending', 'publishing', 'published', 'failed'] as const

export type TargetStatus = (typeof TARGET_STATUSES)[number]

/** The fields of a target that the backend writes while it publishes. */
interface TargetResults {
  status?: TargetStatus
  /** The platform's id of the published item. */
  externalPostId?: string | null
  permalink?: string | null
  /** The platform's half-finished upload or item. */
  containerId?: string | null
  createStartedAt?: unknown
  scrubbedAt?: unknown
  youtube?: unknown
  /** `inbox`: delivered to the app's inbox, to be finished there. */
  tiktokStatus?: string | null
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
  /** A target that is switched off is left out of everything. */
  enabled?: boolean
  /** Null follows the post's text. */
  text?: string | null
  hashtags?: string[]
  firstComment?: string
  format?: PostFormat
  /** Of a video on YouTube, or of a pin. */
  title?: string
  /** Of a video on YouTube. */
  privacy?: 'public' | 'unlisted' | 'private'
  /** Null or none: the post's media. */
  mediaIds?: string[] | null
  tiktok?: TikTokPostSettings
  tiktokApproval?: TikTokApproval | null
  /** Missing: the channel's default board. */
  boardId?: string | null
  /** Missing: the post's link. Empty: no link. */
  link?: string | null
}

/** By the id of the channel. */
export type PostTargets = Record<string, PostTarget>

/** The auto-reply (`Flow`) that answers the comments under the published post. */
export interface PostAutomation {
  flowId: string
  name: string
}

/** What the business's own client said of the post. */
export interface PostReview {
  state?: 'pending' | 'approved' | 'changes'
  clientName?: string
  note?: string
  at?: unknown
}

export interface PostEvergreen {
  on?: boolean
  /** How often it came back. */
  count?: number
  lastAt?: unknown
}

/** What a person writes. */
export interface PostEdit {
  baseText: string
  mediaIds: string[]
  link: string
  targets: PostTargets
  pillar?: string | null
  automation?: PostAutomation | null
}

export interface Post extends Partial<PostEdit> {
  id: string
  status?: PostStatus
  timezone?: string
  scheduledAt?: unknown
  /** When the backend tries again by itself, and since when it has to. */
  retryAt?: unknown
  waitingSince?: unknown
  updatedAt?: unknown
  createdAt?: unknown
  createdBy?: string
  source?: string
  /** The saved idea that it was made from. */
  ideaId?: string
  error?: string | null
  attempts?: number
  review?: PostReview
  evergreen?: PostEvergreen
  evergreenOf?: string
  /** The draft that has what did not go out. */
  restId?: string
  evergreenNote?: 'ai_failed' | 'needs_you'
  /** Since then it waits for its workspace, which is suspended, and goes on afterwards if nobody has changed it. */
  heldAt?: unknown
}

/** Whether nobody has written on it since it has been held. */
export const isHeldUntouched = ({ heldAt, updatedAt }: Pick<Post, 'heldAt' | 'updatedAt'>): boolean =>
  timestampMs(updatedAt) === timestampMs(heldAt)

/** The channels that a post goes to: the id of each, and its version. Those that are switched off are left out. */
export const enabledTargets = ({ targets = {} }: Pick<Post, 'targets'>): [string, PostTarget][] =>
  Object.entries(targets).filter(([, { enabled }]) => enabled !== false)

export const defaultFormat = (platform: Platform): PostFormat => CHANNEL_SPECS[platform].formats[0]

interface TargetStart {
  media?: readonly KnownMedia[]
  /** A platform that takes fewer gets the first ones. */
  hashtags?: string[]
}

/** What a channel begins with in a post. */
export function newTarget(
  { platform }: { platform: Platform },
  { media = [], hashtags = [] }: TargetStart = {},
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
  return { flowId: flowId.slice(0, 60), name: startOf(plainTextOf(name), 80) }
}

/** The fields that make up a post's content, whole, as they are stored. */
export function postContent(data: Partial<PostEdit> & { timezone?: string }) {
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

/** The content of a post for a new one: nothing of it has gone out, and TikTok asks for consent again. */
export function copiedContent(post: Partial<Post>) {
  const content = postContent(post)
  const targets = Object.entries(content.targets).map(([id, target]) => [id, copiedTarget(target)] as const)
  return { ...content, targets: Object.fromEntries(targets) }
}

function copiedTarget(target: PostTarget): PostTarget {
  return {
    ...target,
    ...Object.fromEntries(SERVER_TARGET_FIELDS.map((field) => [field, null])),
    status: 'pending',
    attempts: 0,
    tiktokApproval: null,
    ...(target.platform === 'tiktok' && { tiktok: { ...tiktokSettings(target.tiktok), privacyLevel: null } }),
  }
}

/** A channel that comes into a post begins there without results, wherever its version is from. */
export function withoutForeignResults(edited: PostTargets, stored: PostTargets = {}): PostTargets {
  const added = Object.entries(edited).filter(([id]) => !stored[id])
  const begun = added.map(([id, { platform }]) => [id, { platform, status: 'pending' }] as const)
  return mergeServerTargetFields(edited, Object.fromEntries(begun))
}

/** Takes over what the backend wrote into the live targets; all else stays as it was edited. */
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

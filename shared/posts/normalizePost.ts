import { FORMAT_LABELS, isPublishPlatform, type PostFormat } from '../channels/channelSpecs.ts'
import {
  documentNormalizer,
  flagOf,
  isRecord,
  mapOf,
  normalizer,
  numberOf,
  oneOf,
  recordOf,
  textOf,
  textsOf,
} from '../stored.ts'
import {
  cleanAutomation,
  POST_STATUSES,
  type Post,
  type PostEvergreen,
  type PostReview,
  type PostTarget,
  TARGET_STATUSES,
} from './post.ts'

const FORMATS = Object.keys(FORMAT_LABELS) as PostFormat[]

const own = (value: unknown) => value
const whatIs =
  <Item>(read: (stored: unknown) => Item) =>
  (value: unknown) =>
    isRecord(value) ? read(value) : undefined

const knownTarget = normalizer<Omit<PostTarget, 'platform' | 'tiktok' | 'tiktokApproval'>>({
  enabled: flagOf,
  text: textOf,
  hashtags: textsOf,
  firstComment: textOf,
  format: (value) => oneOf(value, FORMATS),
  title: textOf,
  privacy: (value) => oneOf(value, ['public', 'unlisted', 'private']),
  mediaIds: (value) => (Array.isArray(value) ? textsOf(value) : undefined),
  boardId: textOf,
  link: textOf,
  status: (value) => oneOf(value, TARGET_STATUSES),
  externalPostId: textOf,
  permalink: textOf,
  containerId: textOf,
  createStartedAt: own,
  scrubbedAt: own,
  youtube: own,
  tiktokStatus: textOf,
  tiktokInboxReason: textOf,
  uploadUnfinished: own,
  error: textOf,
  errorCode: textOf,
  attempts: numberOf,
  lastAttemptAt: own,
  publishedAt: own,
})

/** Undefined for platforms that this version doesn't know, so that their targets are neither shown nor changed. */
function targetOf(value: unknown): PostTarget | undefined {
  const { platform } = recordOf(value)
  return isPublishPlatform(platform) ? { ...knownTarget(value), platform } : undefined
}

const reviewOf = normalizer<PostReview>({
  state: (value) => oneOf(value, ['pending', 'approved', 'changes']),
  clientName: textOf,
  note: textOf,
  at: own,
})

const evergreenOf = normalizer<PostEvergreen>({ on: flagOf, count: numberOf, lastAt: own })

/** Makes any stored post valid, since other programs write posts too. */
export const normalizePost = documentNormalizer<Post>({
  baseText: (value) => textOf(value) ?? '',
  link: (value) => textOf(value) ?? '',
  mediaIds: textsOf,
  targets: (value) => mapOf(value, targetOf),
  pillar: textOf,
  automation: cleanAutomation,
  status: (value) => oneOf(value, POST_STATUSES) ?? 'draft',
  timezone: textOf,
  scheduledAt: own,
  retryAt: own,
  waitingSince: own,
  updatedAt: own,
  createdAt: own,
  createdBy: textOf,
  source: textOf,
  ideaId: textOf,
  error: textOf,
  attempts: numberOf,
  review: whatIs(reviewOf),
  evergreen: whatIs(evergreenOf),
  evergreenOf: textOf,
  restId: textOf,
  evergreenNote: (value) => oneOf(value, ['ai_failed', 'needs_you']),
  heldAt: own,
})

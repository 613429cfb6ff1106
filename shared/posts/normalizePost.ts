/*
 * Turns a stored post of unknown shape into a typed `Post`, reading each field with its own
 * parser. `normalizePost` is the entry point: it passes the entries of `targets` to
 * `normalizeTarget`, and `review` and `evergreen` to their own normalizers if they are records.
 * Times are not parsed here, so code that reads them has to convert them.
 */
import { FORMAT_LABELS, isPublishPlatform, type PostFormat } from '../channels/channelSpecs.ts'
import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseBoolean,
  parseMap,
  parseNumber,
  parseOption,
  parseText,
  parseTexts,
  toRecord,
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

/**
 * Does no check at all, so fields read with it stay `unknown` in type and may hold any value.
 */
const keepAsStored = (value: unknown) => value
/**
 * Gives undefined for anything but a record, so that a post without a review doesn't get an empty
 * one.
 */
const optionalRecord =
  <Item>(read: (stored: unknown) => Item) =>
  (value: unknown) =>
    isRecord(value) ? read(value) : undefined

const normalizeTargetFields = createNormalizer<Omit<PostTarget, 'platform' | 'tiktok' | 'tiktokApproval'>>({
  enabled: parseBoolean,
  text: parseText,
  hashtags: parseTexts,
  firstComment: parseText,
  format: (value) => parseOption(value, FORMATS),
  title: parseText,
  privacy: (value) => parseOption(value, ['public', 'unlisted', 'private']),
  // Anything but an array becomes undefined, which means that the channel uses the post's media.
  mediaIds: (value) => (Array.isArray(value) ? parseTexts(value) : undefined),
  boardId: parseText,
  link: parseText,
  status: (value) => parseOption(value, TARGET_STATUSES),
  externalPostId: parseText,
  permalink: parseText,
  containerId: parseText,
  createStartedAt: keepAsStored,
  scrubbedAt: keepAsStored,
  youtube: keepAsStored,
  tiktokStatus: parseText,
  tiktokInboxReason: parseText,
  uploadUnfinished: keepAsStored,
  error: parseText,
  errorCode: parseText,
  attempts: parseNumber,
  lastAttemptAt: keepAsStored,
  publishedAt: keepAsStored,
})

/** Undefined for unknown platforms, whose targets are left out. */
function normalizeTarget(value: unknown): PostTarget | undefined {
  const { platform } = toRecord(value)
  // `platform` comes after the spread, so the checked value is the one that stays.
  return isPublishPlatform(platform) ? { ...normalizeTargetFields(value), platform } : undefined
}

const normalizeReview = createNormalizer<PostReview>({
  state: (value) => parseOption(value, ['pending', 'approved', 'changes']),
  clientName: parseText,
  note: parseText,
  at: keepAsStored,
})

const normalizeEvergreenState = createNormalizer<PostEvergreen>({
  on: parseBoolean,
  count: parseNumber,
  lastAt: keepAsStored,
})

export const normalizePost = createDocumentNormalizer<Post>({
  baseText: (value) => parseText(value) ?? '',
  link: (value) => parseText(value) ?? '',
  mediaIds: parseTexts,
  targets: (value) => parseMap(value, normalizeTarget),
  pillar: parseText,
  automation: cleanAutomation,
  // A missing or unknown status becomes `draft`, which `isEditable` accepts, so the post can still
  // be opened for changes.
  status: (value) => parseOption(value, POST_STATUSES) ?? 'draft',
  timezone: parseText,
  scheduledAt: keepAsStored,
  retryAt: keepAsStored,
  waitingSince: keepAsStored,
  updatedAt: keepAsStored,
  createdAt: keepAsStored,
  createdBy: parseText,
  source: parseText,
  ideaId: parseText,
  error: parseText,
  attempts: parseNumber,
  review: optionalRecord(normalizeReview),
  evergreen: optionalRecord(normalizeEvergreenState),
  evergreenOf: parseText,
  evergreenNote: (value) => parseOption(value, ['ai_failed', 'needs_you']),
  heldAt: keepAsStored,
})

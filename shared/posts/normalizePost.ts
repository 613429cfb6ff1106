import { FORMAT_LABELS, isPublishPlatform, type PostFormat } from '../channels/channelSpecs.ts'
import { isRecord, listOf, oneOf, recordOf, type Stored } from '../flows/stored.ts'
import {
  cleanAutomation,
  POST_STATUSES,
  type Post,
  type PostTarget,
  type PostTargets,
  TARGET_STATUSES,
} from './post.ts'

const FORMATS = Object.keys(FORMAT_LABELS) as PostFormat[]

/** A person's own words: never trimmed or cut. */
const wordsOf = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : ''

const wordsOrNull = (value: unknown) => (value === null || value === undefined ? null : wordsOf(value))
const listOfWords = (value: unknown): string[] => listOf(value).map(wordsOf).filter(Boolean)
const countOf = (value: unknown): number => Math.max(0, Math.trunc(Number(value)) || 0)

/** A stored post as the client relies on it, whoever wrote it. Fields that nobody here knows stay. */
export function normalizePost(data: unknown, id: string): Post {
  const stored = recordOf(data)
  return {
    ...stored,
    id,
    baseText: wordsOf(stored.baseText),
    link: wordsOf(stored.link),
    mediaIds: listOfWords(stored.mediaIds),
    targets: targetsOf(stored.targets),
    pillar: wordsOrNull(stored.pillar),
    automation: cleanAutomation(stored.automation),
    status: oneOf(stored.status, POST_STATUSES) ?? 'draft',
    error: wordsOrNull(stored.error),
    attempts: countOf(stored.attempts),
    review: reviewOf(stored.review),
    evergreen: isRecord(stored.evergreen)
      ? { ...stored.evergreen, on: stored.evergreen.on === true, count: countOf(stored.evergreen.count) }
      : undefined,
    evergreenNote: oneOf(stored.evergreenNote, ['ai_failed', 'needs_you']) ?? undefined,
  }
}

/** Without the channels of platforms that this client does not know: it never writes over them. */
function targetsOf(value: unknown): PostTargets {
  const targets = Object.entries(recordOf(value)).flatMap(([id, target]) =>
    isRecord(target) && isPublishPlatform(target.platform)
      ? [[id, targetOf(target as Stored & Pick<PostTarget, 'platform'>)]]
      : [],
  )
  return Object.fromEntries(targets)
}

/** Each reader, for the fields that the target has: one that is missing means something else than an empty one. */
const TARGET_READERS: { [Field in keyof PostTarget]?: (value: unknown) => PostTarget[Field] } = {
  enabled: (value) => value !== false,
  text: wordsOrNull,
  hashtags: listOfWords,
  firstComment: wordsOf,
  format: (value) => oneOf(value, FORMATS) ?? 'post',
  title: wordsOf,
  privacy: (value) => oneOf(value, ['public', 'unlisted', 'private']) ?? 'public',
  mediaIds: (value) => (Array.isArray(value) ? listOfWords(value) : null),
  boardId: wordsOrNull,
  link: wordsOrNull,
  status: (value) => oneOf(value, TARGET_STATUSES) ?? 'pending',
  permalink: wordsOrNull,
  error: wordsOrNull,
  errorCode: wordsOrNull,
  attempts: countOf,
}

function targetOf(stored: Stored & Pick<PostTarget, 'platform'>): PostTarget {
  const known = Object.entries(TARGET_READERS).filter(([name]) => stored[name] !== undefined)
  return { ...stored, ...Object.fromEntries(known.map(([name, read]) => [name, read(stored[name])])) }
}

function reviewOf(value: unknown): Post['review'] {
  if (!isRecord(value)) return undefined
  const { state, clientName, note } = value
  return {
    ...value,
    state: oneOf(state, ['pending', 'approved', 'changes']) ?? undefined,
    clientName: wordsOf(clientName),
    note: wordsOf(note),
  }
}

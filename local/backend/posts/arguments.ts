/*
 * Turns the untyped arguments of the post operations into typed values, with one reader for each
 * field. Some readers demand a value or limit its length, while others replace unusable input with
 * a neutral value such as an empty text. The operations can therefore rely on the types, but not
 * on an optional value being filled in.
 */
import { isPublishPlatform, PLATFORMS } from '../../../shared/channels/channelSpecs.ts'
import { normalizeEvergreenSettings } from '../../../shared/posts/evergreen.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import {
  parseIds,
  parseList,
  parseNumber,
  parseOption,
  parseTextOrEmpty,
  toRecord,
} from '../../../shared/stored.ts'
import {
  type ArgumentReaders,
  readAttemptId,
  readFlag,
  readId,
  readOneOf,
  readText,
} from '../argumentReaders.ts'

export const MAX_AI_TEXT = 70_000

const parsePlatform = (value: unknown) => parseOption(value, PLATFORMS)

/**
 * Gives undefined for an entry without a text id or with a platform that can't be published to. A
 * missing name doesn't disqualify a channel and becomes an empty text.
 */
function parseChannel(value: unknown) {
  const { id, platform, name } = toRecord(value)
  if (typeof id !== 'string' || !isPublishPlatform(platform)) return undefined
  return { id, platform, name: parseTextOrEmpty(name) }
}

export const postArguments: ArgumentReaders<PostOperations> = {
  publishNow: { wsId: readId, postId: readId },
  retryPost: { wsId: readId, postId: readId },
  resolveFailedPost: {
    wsId: readId,
    postId: readId,
    action: readOneOf(['draft', 'delete']),
  },
  tiktokCreatorInfo: { wsId: readId, channelId: readId },
  setPostEvergreen: { wsId: readId, postId: readId, on: readFlag },
  saveEvergreenSettings: { wsId: readId, settings: normalizeEvergreenSettings },
  createReview: {
    wsId: readId,
    postIds: parseIds,
    clientName: readText({ required: true, max: 60 }),
    clientEmail: readText({ max: 320 }),
    message: readText({ max: 500 }),
    attemptId: readAttemptId,
  },
  aiCompose: {
    wsId: readId,
    brief: readText({ required: true, max: MAX_AI_TEXT }),
    channels: (value) => parseList(value, parseChannel),
    mediaSummary: parseTextOrEmpty,
  },
  aiRewrite: {
    wsId: readId,
    text: readText({ required: true, max: MAX_AI_TEXT }),
    platform: parsePlatform,
    channelName: parseTextOrEmpty,
    // Lets through just the one known instruction. Other values become an empty text instead of a
    // refusal, so free text can't get in this way.
    instruction: (value) => (value === 'shorter' ? value : ''),
  },
  aiHashtags: { wsId: readId, text: readText({ max: MAX_AI_TEXT }), platform: parsePlatform },
  aiTranscribe: {
    wsId: readId,
    audio: parseTextOrEmpty,
    mimeType: parseTextOrEmpty,
    // A length that can't be read as a number counts as 0 seconds.
    seconds: (value) => parseNumber(value) ?? 0,
  },
  aiCheckPost: {
    wsId: readId,
    text: readText({ required: true, max: MAX_AI_TEXT }),
    platform: parsePlatform,
  },
}

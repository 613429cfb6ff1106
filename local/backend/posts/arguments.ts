import { isPublishPlatform, PLATFORMS } from '../../../shared/channels/channelSpecs.ts'
import { normalizeEvergreenSettings } from '../../../shared/posts/evergreen.ts'
import type { PostOperations } from '../../../shared/posts/operations.ts'
import { idsOf, itemsOf, numberOf, oneOf, plainTextOf, recordOf } from '../../../shared/stored.ts'
import {
  type ArgumentReaders,
  readAttemptId,
  readId,
  readOneOf,
  readOptionalId,
  readSwitch,
  readText,
} from '../argumentReaders.ts'

/** Longest text that the AI operations accept, in characters. */
export const MAX_TEXT = 70_000

const platformOf = (value: unknown) => oneOf(value, PLATFORMS)

function channelOf(value: unknown) {
  const { id, platform, name } = recordOf(value)
  if (typeof id !== 'string' || !isPublishPlatform(platform)) return undefined
  return { id, platform, name: plainTextOf(name) }
}

export const postArguments: ArgumentReaders<PostOperations> = {
  publishNow: { wsId: readId, postId: readId },
  retryPost: { wsId: readId, postId: readId },
  resolveFailedPost: {
    wsId: readId,
    postId: readId,
    action: readOneOf(['draft', 'delete', 'rest']),
    attemptId: readOptionalId,
  },
  tiktokCreatorInfo: { wsId: readId, channelId: readId },
  setPostEvergreen: { wsId: readId, postId: readId, on: readSwitch },
  saveEvergreenSettings: { wsId: readId, settings: normalizeEvergreenSettings },
  createReview: {
    wsId: readId,
    postIds: idsOf,
    clientName: readText({ required: true, max: 60 }),
    clientEmail: readText({ max: 320 }),
    message: readText({ max: 500 }),
    attemptId: readAttemptId,
  },
  aiCompose: {
    wsId: readId,
    brief: readText({ required: true, max: MAX_TEXT }),
    channels: (value) => itemsOf(value, channelOf),
    mediaSummary: plainTextOf,
  },
  aiRewrite: {
    wsId: readId,
    text: readText({ required: true, max: MAX_TEXT }),
    platform: platformOf,
    channelName: plainTextOf,
    instruction: (value) => (value === 'shorter' ? value : ''),
  },
  aiHashtags: { wsId: readId, text: readText({ max: MAX_TEXT }), platform: platformOf },
  aiTranscribe: {
    wsId: readId,
    audio: plainTextOf,
    mimeType: plainTextOf,
    seconds: (value) => numberOf(value) ?? 0,
  },
  aiCheckPost: { wsId: readId, text: readText({ required: true, max: MAX_TEXT }), platform: platformOf },
}

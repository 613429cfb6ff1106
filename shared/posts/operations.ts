import type { Attempt, InWorkspace } from '../arguments.ts'
import type { Platform } from '../channels/channelSpecs.ts'
import type { EvergreenSettings } from './evergreen.ts'
import type { TikTokCreatorInfo } from './tiktok.ts'

export interface PostOperations {
  /** Resolves even if no channel has accepted the post. */
  publishNow(argument: PostAddress): void
  retryPost(argument: PostAddress): void
  resolveFailedPost(argument: PostAddress & { action: 'draft' | 'delete' }): void
  tiktokCreatorInfo(argument: InWorkspace & { channelId: string }): TikTokCreatorInfo

  setPostEvergreen(argument: PostAddress & { on: boolean }): void
  saveEvergreenSettings(argument: InWorkspace & { settings: EvergreenSettings }): void

  /** Creates a link where the business's client reviews the posts. An e-mail is sent only if `clientEmail` is given. */
  createReview(
    argument: InWorkspace &
      Attempt & { postIds: string[]; clientName: string; clientEmail: string | null; message: string },
  ): CreatedReview

  aiCompose(
    argument: InWorkspace & {
      brief: string
      channels: { id: string; platform: Platform; name: string }[]
      /** Such as "2 image(s), 1 video(s)". */
      mediaSummary: string
    },
  ): ComposeResult
  /** An empty `instruction` rewrites the text in the brand's voice. */
  aiRewrite(argument: PostText & { channelName: string; instruction: '' | 'shorter' }): {
    text: string
    hashtags: string[]
  }
  aiHashtags(argument: PostText): { hashtags: string[] }
  /** `audio` is the recording in base64. */
  aiTranscribe(argument: InWorkspace & { audio: string; mimeType: string; seconds: number }): { text: string }
  aiCheckPost(argument: PostText): PostCheckResult
}

export interface PostAddress extends InWorkspace {
  postId: string
}

interface PostText extends InWorkspace {
  text: string
  /** Undefined while no channel is selected. */
  platform?: Platform
}

export interface CreatedReview {
  url: string
  emailed: boolean
}

export interface ComposeResult {
  baseText: string
  /** By channel id. */
  targets: Record<string, { text: string; hashtags?: string[]; firstComment?: string }>
  /** A note for the member about how the texts were written. */
  rationale?: string
  costUsd?: number
}

interface Level {
  /** From 0, the worst, to `levels` - 1. */
  level: number
  levels: number
}

/** A probability from 0 to 1. */
interface Likelihood {
  yes: number
}

export interface PostCheckResult {
  /** Undefined if the workspace has no brand voice. */
  brandVoice?: Level
  /** How well the first line attracts readers. */
  hook: Level
  /** Whether the text asks readers to do something. */
  cta: Likelihood
  riskyClaims: Likelihood
}

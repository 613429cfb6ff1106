import type { Attempt, InWorkspace } from '../arguments.ts'
import type { Platform } from '../channels/channelSpecs.ts'
import type { EvergreenSettings } from './evergreen.ts'
import type { TikTokCreatorInfo } from './tiktok.ts'

export interface PostOperations {
  /** Answers when the run has ended. */
  publishNow(argument: PostAddress): void
  retryPost(argument: PostAddress): void
  /**
   * `rest` makes a draft of its own of what did not go out, and answers with its id: `attemptId`, unless there is such a
   * post already.
   */
  resolveFailedPost(
    argument: PostAddress & Partial<Attempt> & { action: 'draft' | 'delete' | 'rest' },
  ): { postId: string } | undefined
  tiktokCreatorInfo(argument: InWorkspace & { channelId: string }): TikTokCreatorInfo

  setPostEvergreen(argument: PostAddress & { on: boolean }): void
  saveEvergreenSettings(argument: InWorkspace & { settings: EvergreenSettings }): void

  /** Asks the business's own client about posts. Without an address for them, nobody gets a mail. */
  createReview(
    argument: InWorkspace &
      Attempt & { postIds: string[]; clientName: string; clientEmail: string | null; message: string },
  ): CreatedReview

  /** Writes in the voice of the workspace's brand, a text for each channel. */
  aiCompose(
    argument: InWorkspace & {
      brief: string
      channels: { id: string; platform: Platform; name: string }[]
      mediaSummary: string
    },
  ): ComposeResult
  /** An empty `instruction` asks for another wording. */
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
  /** Missing while no channel is picked. */
  platform?: Platform
}

export interface CreatedReview {
  /** Where the client answers. */
  url: string
  emailed: boolean
}

export interface ComposeResult {
  baseText: string
  /** By the id of the channel. */
  targets: Record<string, { text: string; hashtags?: string[]; firstComment?: string }>
  rationale?: string
  costUsd?: number
}

interface Level {
  /** From 0, the worst, to `levels` - 1. */
  level: number
  levels: number
}

/** How likely something is, from 0 to 1. */
interface Likelihood {
  yes: number
}

export interface PostCheckResult {
  /** None while the workspace has no brand voice. */
  brandVoice?: Level
  hook: Level
  cta: Likelihood
  riskyClaims: Likelihood
}

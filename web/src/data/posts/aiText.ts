import { serverOperation } from '../../services/serverOperation.ts'

/** What the backend writes, hears and reads for a post, in the voice of the workspace's brand. */

interface ComposedTarget {
  text?: string
  hashtags?: string[]
  firstComment?: string
}

export interface ComposeResult {
  baseText?: string
  /** By the id of the channel. */
  targets?: Record<string, ComposedTarget>
  rationale?: string
  costUsd?: number
}

interface ComposeRequest {
  wsId: string
  brief: string
  channels: { id: string; platform: string; name: string }[]
  mediaSummary: string
}

export const aiCompose = serverOperation<ComposeRequest, ComposeResult>('aiCompose')

interface RewriteRequest {
  wsId: string
  text: string
  platform: string
  channelName: string
  /** Empty for another wording. */
  instruction: '' | 'shorter'
}

export const aiRewrite = serverOperation<RewriteRequest, { text: string; hashtags?: string[] }>('aiRewrite')

export const aiHashtags = serverOperation<
  { wsId: string; text: string; platform: string },
  { hashtags?: string[] }
>('aiHashtags')

/** `audio` is the recording in base64. */
export const aiTranscribe = serverOperation<
  { wsId: string; audio: string; mimeType: string; seconds: number },
  { text?: string }
>('aiTranscribe')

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

export const aiCheckPost = serverOperation<
  { wsId: string; text: string; platform?: string },
  PostCheckResult
>('aiCheckPost')

import { truncate } from '../truncate.ts'
import type { Platform } from './channelSpecs.ts'

/** Unlike in `CHANNEL_LABELS`, both kinds of LinkedIn account have the same name. */
export const PLATFORM_NAMES: Record<Platform | 'whatsapp', string> = {
  facebook: 'Facebook',
  instagram: 'Instagram',
  threads: 'Threads',
  linkedin: 'LinkedIn',
  linkedin_org: 'LinkedIn',
  tiktok: 'TikTok',
  youtube: 'YouTube',
  pinterest: 'Pinterest',
  x: 'X',
  whatsapp: 'WhatsApp',
}

export const platformNameOf = (platform: string): string =>
  Object.hasOwn(PLATFORM_NAMES, platform) ? PLATFORM_NAMES[platform as Platform] : platform

export const PLATFORM_COLORS: Record<Platform | 'whatsapp' | 'email', string> = {
  facebook: '#1877f2',
  instagram: '#d62976',
  threads: '#000000',
  linkedin: '#0a66c2',
  linkedin_org: '#0a66c2',
  tiktok: '#111111',
  youtube: '#ff0000',
  pinterest: '#bd081c',
  x: '#000000',
  whatsapp: '#25d366',
  email: '#5b6b75',
}

export const STATUS_BADGES: Record<string, string> = {
  draft: 'bm-badge',
  scheduled: 'bm-badge bm-badge-accent',
  publishing: 'bm-badge bm-badge-warn',
  published: 'bm-badge bm-badge-ok',
  partial: 'bm-badge bm-badge-warn',
  failed: 'bm-badge bm-badge-danger',
  cancelled: 'bm-badge',
  pending: 'bm-badge',
}

/** Error codes for a reached quota or rate limit. */
export const WAITING_CODES = [
  'youtube_daily_quota',
  'youtube_workspace_quota',
  'youtube_quota',
  'youtube_upload_limit',
  'x_429',
]

/** Error codes for a video upload that can continue where it stopped. */
export const PAUSED_UPLOAD_CODES = ['youtube_upload_paused', 'x_upload_paused', 'tiktok_upload_paused']

/**
 * Why a post is delayed on one of its channels. `uploading`: its video is still being uploaded or processed. `held`:
 * the upload is paused, and the post is no longer scheduled. `waiting`: a quota or rate limit is reached.
 */
export type TargetNote = 'held' | 'uploading' | 'waiting'

interface TargetState {
  status?: string
  errorCode?: string | null
}

/** The note to show instead of an error if the post is only delayed on this channel, otherwise null. */
export function targetNote(post: { status?: string }, target: TargetState): TargetNote | null {
  // A target that is only delayed has this status, too.
  if (target.status !== 'failed') return null
  const code = target.errorCode ?? ''
  const isPaused = PAUSED_UPLOAD_CODES.includes(code)
  if (post.status === 'draft' || post.status === 'cancelled') return isPaused ? 'held' : null
  if (post.status !== 'scheduled' && post.status !== 'publishing') return null
  if (isPaused || code === 'tiktok_processing') return 'uploading'
  return WAITING_CODES.includes(code) ? 'waiting' : null
}

export function shortText(text: string | null | undefined, max = 80): string {
  const line = (text ?? '').replace(/\s+/g, ' ').trim()
  return line.length > max ? `${truncate(line, max - 1)}…` : line
}

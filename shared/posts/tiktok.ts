import { type PostContent, type TargetContent, targetCaption, targetMediaIds } from './targets.ts'

/** `inbox` sends the video to the TikTok app, where the user finishes the post. */
export const TIKTOK_MODES = ['direct', 'inbox'] as const

/** The values of TikTok's API. */
export const TIKTOK_PRIVACY_LEVELS = [
  'PUBLIC_TO_EVERYONE',
  'MUTUAL_FOLLOW_FRIENDS',
  'FOLLOWER_OF_CREATOR',
  'SELF_ONLY',
] as const

export type TikTokPrivacyLevel = (typeof TIKTOK_PRIVACY_LEVELS)[number]

export interface TikTokPostSettings {
  mode: (typeof TIKTOK_MODES)[number]
  privacyLevel: TikTokPrivacyLevel | null
  disableComment: boolean
  disableDuet: boolean
  disableStitch: boolean
  /** Whether the video is advertising: `brandOrganic` for the business itself, `brandContent` for a third party. */
  commercial: boolean
  brandOrganic: boolean
  brandContent: boolean
}

/**
 * A member's consent to publish a post on TikTok. `fp` is the fingerprint of the post's content and settings. If these
 * change, the consent no longer counts.
 */
export interface TikTokApproval {
  at: number
  fp: string
}

export interface TikTokCreatorInfo {
  privacyLevelOptions?: TikTokPrivacyLevel[]
  avatarUrl?: string
  nickname?: string
  username?: string
  canPost?: boolean
  message?: string
  commentDisabled?: boolean
  duetDisabled?: boolean
  stitchDisabled?: boolean
  maxVideoPostDurationSec?: number
}

interface TikTokTarget extends TargetContent {
  tiktok?: unknown
}

const parseChoice = <Choice extends string>(choices: readonly Choice[], value: unknown): Choice | null =>
  choices.includes(value as Choice) ? (value as Choice) : null

/** Comments, duets and stitches are off unless the member has turned them on. */
export function tiktokSettings(value?: unknown): TikTokPostSettings {
  const stored = (value && typeof value === 'object' && !Array.isArray(value) ? value : {}) as Record<
    string,
    unknown
  >
  const commercial = stored.commercial === true
  return {
    mode: parseChoice(TIKTOK_MODES, stored.mode) ?? 'direct',
    privacyLevel: parseChoice(TIKTOK_PRIVACY_LEVELS, stored.privacyLevel),
    disableComment: stored.disableComment !== false,
    disableDuet: stored.disableDuet !== false,
    disableStitch: stored.disableStitch !== false,
    commercial,
    brandOrganic: commercial && stored.brandOrganic === true,
    brandContent: commercial && stored.brandContent === true,
  }
}

interface TikTokLimits {
  creator?: TikTokCreatorInfo | null
  videoSec?: number | null
}

export function checkTikTok(target: TikTokTarget, { creator, videoSec }: TikTokLimits): string[] {
  if (target.platform !== 'tiktok') return []
  const problems: string[] = []
  if (creator?.canPost === false) {
    problems.push(creator.message || 'TikTok says this account cannot post right now. Try again later.')
  }
  const longest = creator?.maxVideoPostDurationSec
  if (longest && videoSec && videoSec > longest) {
    problems.push(
      `The video is ${Math.round(videoSec)} s long. This TikTok account can post videos up to ${longest} s.`,
    )
  }
  const { mode, privacyLevel, commercial, brandOrganic, brandContent } = tiktokSettings(target.tiktok)
  // In inbox mode, the user chooses the other settings in the TikTok app.
  if (mode === 'inbox') return problems
  const offered = creator?.privacyLevelOptions
  if (!privacyLevel) {
    problems.push('Choose who can see the TikTok video.')
  } else if (Array.isArray(offered) && !offered.includes(privacyLevel)) {
    problems.push(
      'TikTok no longer offers this privacy choice for the account. Choose who can see the video again.',
    )
  }
  if (commercial && !brandOrganic && !brandContent) {
    problems.push('You need to indicate if your content promotes yourself, a third party, or both.')
  }
  if (brandContent && privacyLevel === 'SELF_ONLY') {
    problems.push('Branded content visibility cannot be set to private.')
  }
  return problems
}

interface TikTokContent {
  text: string
  mediaIds: readonly string[]
  settings: unknown
}

export function tiktokFingerprint({ text, mediaIds, settings }: TikTokContent): string {
  const normalized = tiktokSettings(settings)
  return hash53(
    JSON.stringify([
      text.trim(),
      mediaIds.map(String),
      normalized.mode,
      normalized.privacyLevel,
      normalized.disableComment,
      normalized.disableDuet,
      normalized.disableStitch,
      normalized.commercial,
      normalized.brandOrganic,
      normalized.brandContent,
    ]),
  )
}

export function tiktokConsent(post: PostContent, target: TikTokTarget, now = Date.now()): TikTokApproval {
  const fp = tiktokFingerprint({
    text: targetCaption(post, target),
    mediaIds: targetMediaIds(post, target),
    settings: target.tiktok,
  })
  return { at: now, fp }
}

/** The cyrb53 hash with seed 0, in base 36. Stored approvals contain it, so it must not change. */
export function hash53(text: string): string {
  let h1 = 0xdeadbeef
  let h2 = 0x41c6ce57
  for (let index = 0; index < text.length; index++) {
    const unit = text.charCodeAt(index)
    h1 = Math.imul(h1 ^ unit, 2654435761)
    h2 = Math.imul(h2 ^ unit, 1597334677)
  }
  h1 = Math.imul(h1 ^ (h1 >>> 16), 2246822507)
  h1 ^= Math.imul(h2 ^ (h2 >>> 13), 3266489909)
  h2 = Math.imul(h2 ^ (h2 >>> 16), 2246822507)
  h2 ^= Math.imul(h1 ^ (h1 >>> 13), 3266489909)
  return (4294967296 * (2097151 & h2) + (h1 >>> 0)).toString(36)
}

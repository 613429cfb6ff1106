import type { Platform } from '../../../shared/channels/channelSpecs.ts'

/** Most patterns also match the start of a longer word, such as the Swedish "Instagraminlägg" (Instagram post). */
export const PLATFORM_PATTERNS: Record<Platform, string> = {
  facebook: 'facebook|fb(?!\\p{L})',
  instagram: 'instagram|insta(?!\\p{L})',
  threads: 'threads',
  linkedin: 'linkedin',
  linkedin_org: 'linkedin',
  tiktok: 'tiktok',
  youtube: 'youtube',
  pinterest: 'pinterest',
  x: 'x(?!\\p{L})|twitter',
}

export const ANY_PLATFORM = `(?:${Object.values(PLATFORM_PATTERNS).join('|')})\\p{L}*`

/** Matches "both Facebook and Instagram". */
export const PLATFORM_LIST = `(?:(?:both|både) )?${ANY_PLATFORM}(?:(?:,| and| och) ${ANY_PLATFORM})*`

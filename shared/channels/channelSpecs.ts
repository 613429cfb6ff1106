export const PLATFORMS = [
  'facebook',
  'instagram',
  'threads',
  'linkedin',
  'linkedin_org',
  'tiktok',
  'youtube',
  'pinterest',
  'x',
] as const

export type Platform = (typeof PLATFORMS)[number]

export function isPublishPlatform(platform: unknown): platform is Platform {
  return PLATFORMS.includes(platform as Platform)
}

/** Names that distinguish the two kinds of LinkedIn account. */
export const CHANNEL_LABELS: Record<Platform | 'whatsapp', string> = {
  facebook: 'Facebook',
  instagram: 'Instagram',
  threads: 'Threads',
  linkedin: 'LinkedIn (personal)',
  linkedin_org: 'LinkedIn (company page)',
  tiktok: 'TikTok',
  youtube: 'YouTube',
  pinterest: 'Pinterest',
  x: 'X',
  whatsapp: 'WhatsApp',
}

export const channelLabel = (platform: string): string =>
  isPublishPlatform(platform) ? CHANNEL_LABELS[platform] : platform

export const FORMAT_LABELS = {
  post: 'Post',
  carousel: 'Carousel',
  reel: 'Reel',
  story: 'Story',
  video: 'Video',
  short: 'Short',
} as const

export type PostFormat = keyof typeof FORMAT_LABELS

export interface ChannelSpec {
  /**
   * Length of text and hashtags together, in UTF-16 units. With `weightedText`, the link is included, and characters
   * are counted as X does: an emoji as 2, for example.
   */
  maxText: number
  /**
   * Length of text, hashtags and link together, in UTF-8 bytes. "<" and ">" aren't counted, because they can't be
   * published on YouTube.
   */
  maxTextBytes?: number
  maxTitle?: number
  weightedText?: boolean
  recommendedText: number
  maxHashtags: number
  /** The first one is the default. */
  formats: [PostFormat, ...PostFormat[]]
  image: ImageSpec | null
  video: VideoSpec
  carousel?: { min: number; max: number } | null
  maxImages?: number
  multiImage?: boolean
  link: boolean
  maxLink?: number
  dailyApiLimit?: number
  /** False if the access expires without renewing itself. The account must then be reconnected. */
  tokenRenews?: false
  /** Posts go to a person's own profile, which only that person can reconnect. */
  ownProfile?: true
  requiresPrivacySelector?: true
  postSettings?: true
  requiresTitle?: true
  quotaPerUpload?: number
  dailyQuota?: number
  dailyQuotaPerWorkspace?: number
  requiresBoard?: true
  formatFromMedia?: true
}

interface ImageSpec {
  types: string[]
  maxBytes: number
  /** The lowest and the highest ratio of width to height. */
  aspect?: [number, number]
  /** The platform gets a converted variant of the image. `maxBytes` applies only if there is none. */
  sentAsVariant?: true
}

interface VideoSpec {
  types: string[]
  maxBytes: number
  minSec?: number
  maxSec: number
  aspect?: [number, number]
}

const MIB = 1_048_576
const GIB = 1_073_741_824

const JPEG_AND_PNG = ['image/jpeg', 'image/png']
const MP4_AND_MOV = ['video/mp4', 'video/quicktime']

const LINKEDIN: ChannelSpec = {
  maxText: 3000,
  recommendedText: 600,
  maxHashtags: 5,
  formats: ['post', 'carousel', 'video'],
  image: { types: [...JPEG_AND_PNG, 'image/gif'], maxBytes: 8 * MIB },
  video: { types: ['video/mp4'], maxBytes: 500 * MIB, minSec: 3, maxSec: 1800 },
  carousel: { min: 2, max: 20 },
  link: true,
}

export const CHANNEL_SPECS: Record<Platform, ChannelSpec> = {
  facebook: {
    maxText: 63_206,
    recommendedText: 500,
    maxHashtags: 30,
    formats: ['post', 'video'],
    image: { types: JPEG_AND_PNG, maxBytes: 4 * MIB, aspect: [0.5, 2] },
    video: { types: MP4_AND_MOV, maxBytes: GIB, maxSec: 14_400 },
    link: true,
    multiImage: true,
  },
  instagram: {
    maxText: 2200,
    recommendedText: 300,
    maxHashtags: 30,
    formats: ['post', 'carousel', 'reel', 'story'],
    image: { types: ['image/jpeg'], maxBytes: 8 * MIB, aspect: [0.8, 1.91] },
    video: { types: MP4_AND_MOV, maxBytes: GIB, minSec: 3, maxSec: 900, aspect: [0.5625, 0.5625] },
    carousel: { min: 2, max: 10 },
    link: false,
    dailyApiLimit: 100,
  },
  threads: {
    maxText: 500,
    recommendedText: 280,
    maxHashtags: 1,
    formats: ['post', 'carousel', 'video'],
    image: { types: JPEG_AND_PNG, maxBytes: 8 * MIB },
    video: { types: MP4_AND_MOV, maxBytes: GIB, maxSec: 300 },
    carousel: { min: 2, max: 20 },
    link: true,
    dailyApiLimit: 250,
  },
  linkedin: { ...LINKEDIN, tokenRenews: false, ownProfile: true },
  linkedin_org: LINKEDIN,
  tiktok: {
    maxText: 2200,
    recommendedText: 150,
    maxHashtags: 10,
    formats: ['video'],
    image: null,
    video: { types: [...MP4_AND_MOV, 'video/webm'], maxBytes: 4_000_000_000, maxSec: 600 },
    carousel: null,
    link: false,
    requiresPrivacySelector: true,
    postSettings: true,
  },
  youtube: {
    maxText: 5000,
    maxTextBytes: 5000,
    maxTitle: 100,
    recommendedText: 300,
    maxHashtags: 15,
    formats: ['video', 'short'],
    image: null,
    video: { types: [...MP4_AND_MOV, 'video/webm'], maxBytes: 256 * GIB, minSec: 1, maxSec: 43_200 },
    carousel: null,
    link: true,
    requiresTitle: true,
    quotaPerUpload: 1,
    dailyQuota: 100,
    dailyQuotaPerWorkspace: 10,
  },
  pinterest: {
    maxText: 800,
    maxTitle: 100,
    recommendedText: 300,
    maxHashtags: 5,
    formats: ['post', 'carousel', 'video'],
    image: { types: JPEG_AND_PNG, maxBytes: 20 * MIB },
    video: { types: [...MP4_AND_MOV, 'video/x-m4v'], maxBytes: 2 * GIB, minSec: 4, maxSec: 900 },
    carousel: { min: 2, max: 5 },
    link: true,
    maxLink: 2048,
    requiresBoard: true,
    formatFromMedia: true,
  },
  x: {
    maxText: 280,
    weightedText: true,
    recommendedText: 200,
    maxHashtags: 3,
    formats: ['post', 'video'],
    image: { types: [...JPEG_AND_PNG, 'image/webp', 'image/gif'], maxBytes: 5 * MIB, sentAsVariant: true },
    video: { types: MP4_AND_MOV, maxBytes: 512 * MIB, minSec: 0.5, maxSec: 1200 },
    link: true,
    maxImages: 4,
    formatFromMedia: true,
  },
}

/**
 * Who can use a platform: everybody (`true`), only testers, or nobody (`false`). Everybody can use a platform that is
 * missing here.
 */
export const PLATFORM_LIVE: Record<string, boolean | 'testers'> = {
  youtube: 'testers',
  pinterest: 'testers',
  tiktok: 'testers',
  x: true,
  pages: false,
  whatsapp: false,
}

export const platformPublic = (key: string): boolean => (PLATFORM_LIVE[key] ?? true) === true
export const platformTesting = (key: string): boolean => PLATFORM_LIVE[key] === 'testers'

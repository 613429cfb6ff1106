import type { Channel } from './channelHealth.ts'
import type { Platform } from './channelSpecs.ts'

/** Halves of surrogate pairs, on which `encodeURIComponent` throws. */
const LONE_SURROGATES = /\p{Cs}/gu

type ProfileUrl = (channel: Channel) => string | null

const createProfileUrl =
  (page: string, nameOf: (channel: Channel) => string | undefined, end = ''): ProfileUrl =>
  (channel) => {
    const name = nameOf(channel)
    return name ? `https://${page}${encodeURIComponent(name.replace(LONE_SURROGATES, ''))}${end}` : null
  }

/**
 * Builds the URL of an account's public page, by platform. For the other platforms the channel's record lacks the data.
 */
export const SOCIAL_PROFILE_URLS: Partial<Record<string, ProfileUrl>> = {
  instagram: createProfileUrl('www.instagram.com/', ({ handle }) => handle, '/'),
  facebook: createProfileUrl('www.facebook.com/', ({ externalId }) => externalId),
  tiktok: createProfileUrl('www.tiktok.com/@', ({ handle }) => handle),
  youtube: createProfileUrl('www.youtube.com/channel/', ({ meta }) => meta?.youtubeChannelId),
} satisfies Record<Exclude<Platform, 'threads' | 'linkedin' | 'linkedin_org' | 'pinterest' | 'x'>, ProfileUrl>

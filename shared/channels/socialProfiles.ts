import type { Channel } from './channelHealth.ts'
import type { Platform } from './channelSpecs.ts'

/** Halves of surrogate pairs, on which `encodeURIComponent` throws. */
const HALF_CHARACTERS = /\p{Cs}/gu

type ProfileUrl = (channel: Channel) => string | null

const profileUrl =
  (page: string, nameOf: (channel: Channel) => string | undefined, end = ''): ProfileUrl =>
  (channel) => {
    const name = nameOf(channel)
    return name ? `https://${page}${encodeURIComponent(name.replace(HALF_CHARACTERS, ''))}${end}` : null
  }

/**
 * Builds the URL of an account's public page, by platform. For the other platforms the channel's record lacks the data.
 */
export const SOCIAL_PROFILE_URLS: Partial<Record<string, ProfileUrl>> = {
  instagram: profileUrl('www.instagram.com/', ({ handle }) => handle, '/'),
  facebook: profileUrl('www.facebook.com/', ({ externalId }) => externalId),
  tiktok: profileUrl('www.tiktok.com/@', ({ handle }) => handle),
  youtube: profileUrl('www.youtube.com/channel/', ({ meta }) => meta?.youtubeChannelId),
} satisfies Record<Exclude<Platform, 'threads' | 'linkedin' | 'linkedin_org' | 'pinterest' | 'x'>, ProfileUrl>

import type { Channel } from './channelHealth.ts'
import type { Platform } from './channelSpecs.ts'

/** An address can't hold them. */
const HALF_CHARACTERS = /\p{Cs}/gu

type ProfileUrl = (channel: Channel) => string | null

const profileUrl =
  (page: string, nameOf: (channel: Channel) => string | undefined, end = ''): ProfileUrl =>
  (channel) => {
    const name = nameOf(channel)
    return name ? `https://${page}${encodeURIComponent(name.replace(HALF_CHARACTERS, ''))}${end}` : null
  }

/** The public page of an account, by its platform. The others have none that can be told from the record. */
export const SOCIAL_PROFILE_URLS: Partial<Record<string, ProfileUrl>> = {
  instagram: profileUrl('www.instagram.com/', ({ handle }) => handle, '/'),
  facebook: profileUrl('www.facebook.com/', ({ externalId }) => externalId),
  tiktok: profileUrl('www.tiktok.com/@', ({ handle }) => handle),
  youtube: profileUrl('www.youtube.com/channel/', ({ meta }) => meta?.youtubeChannelId),
} satisfies Record<Exclude<Platform, 'threads' | 'linkedin' | 'linkedin_org' | 'pinterest' | 'x'>, ProfileUrl>

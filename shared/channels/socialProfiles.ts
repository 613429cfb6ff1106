/*
 * Builds the address of a channel's public page. Each platform's entry pairs a page prefix with
 * the channel field that names the page.
 */
import type { Channel } from './channelHealth.ts'
import type { Platform } from './channelSpecs.ts'

/** Halves of surrogate pairs, on which `encodeURIComponent` throws. */
const LONE_SURROGATES = /\p{Cs}/gu

type UrlBuilder = (channel: Channel) => string | null

const createUrlBuilder =
  (page: string, nameOf: (channel: Channel) => string | undefined, end = ''): UrlBuilder =>
  (channel) => {
    const name = nameOf(channel)
    // Half a pair must go before encoding, which would throw a URIError. A missing or empty name
    // gives null.
    return name ? `https://${page}${encodeURIComponent(name.replace(LONE_SURROGATES, ''))}${end}` : null
  }

/**
 * The `string` key allows lookups by any platform; `satisfies` still demands a builder for each
 * platform not excluded.
 */
export const SOCIAL_PROFILE_URLS: Partial<Record<string, UrlBuilder>> = {
  instagram: createUrlBuilder('www.instagram.com/', ({ handle }) => handle, '/'),
  facebook: createUrlBuilder('www.facebook.com/', ({ externalId }) => externalId),
  tiktok: createUrlBuilder('www.tiktok.com/@', ({ handle }) => handle),
  youtube: createUrlBuilder('www.youtube.com/channel/', ({ meta }) => meta?.youtubeChannelId),
} satisfies Record<Exclude<Platform, 'threads' | 'linkedin' | 'linkedin_org' | 'pinterest' | 'x'>, UrlBuilder>

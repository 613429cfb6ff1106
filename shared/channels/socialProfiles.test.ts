/*
 * Runs stored channels through `normalizeChannel` and compares the page address built for each.
 * Null means that the platform has a builder but the channel lacks the name it needs. Undefined
 * means that the platform has no builder.
 */
import { expect, test } from 'vitest'
import { normalizeChannel } from './channelHealth.ts'
import { SOCIAL_PROFILE_URLS } from './socialProfiles.ts'

test.each([
  [{ platform: 'instagram', handle: 'saga salong#1' }, 'https://www.instagram.com/saga%20salong%231/'],
  [{ platform: 'instagram', handle: 'saga\ud83d' }, 'https://www.instagram.com/saga/'],
  [{ platform: 'instagram', handle: '' }, null],
  [{ platform: 'facebook', externalId: '123' }, 'https://www.facebook.com/123'],
  [{ platform: 'facebook', handle: 'saga' }, null],
  [{ platform: 'tiktok', handle: 'saga' }, 'https://www.tiktok.com/@saga'],
  [{ platform: 'youtube', meta: { youtubeChannelId: 'UC1' } }, 'https://www.youtube.com/channel/UC1'],
  [{ platform: 'youtube', handle: 'saga' }, null],
  [{ platform: 'linkedin', handle: 'saga' }, undefined],
])('the public page of %j', (stored, url) => {
  const channel = normalizeChannel(stored, 'c1')
  // The `?.` covers platforms without an entry, such as `linkedin`. Facebook with only a handle
  // gives null, because its builder reads `externalId`.
  expect(SOCIAL_PROFILE_URLS[channel.platform]?.(channel)).toBe(url)
})

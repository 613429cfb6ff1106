/*
 * Checks which social links and which website address `mailFooterDefaults` derives from stored
 * channels and a profile.
 */
import { expect, test } from 'vitest'
import { normalizeChannel } from '../../channels/channelHealth.ts'
import { mailFooterDefaults } from './mailFooterDefaults.ts'

// The first Instagram account has no handle and so no public page, which lets the second one win;
// the third comes too late. An error status doesn't exclude the Facebook page, and "constructor"
// matches no platform.
test('a footer shows the first account of each platform that has a public page', () => {
  const channels = [
    { platform: 'instagram' },
    { platform: 'instagram', handle: 'saga & co' },
    { platform: 'instagram', handle: 'second' },
    { platform: 'facebook', externalId: '42', status: 'error' },
    { platform: 'constructor', handle: 'x' },
  ].map((channel, index) => normalizeChannel(channel, `channel${index}`))
  expect(mailFooterDefaults({ channels }).footer.social).toEqual([
    { net: 'instagram', href: 'https://www.instagram.com/saga%20%26%20co/' },
    { net: 'facebook', href: 'https://www.facebook.com/42' },
  ])
})

test.each([
  [' saga.example ', 'https://saga.example'],
  ['HTTP://saga.example', 'HTTP://saga.example'],
  ['  ', ''],
])('the website %j is linked as %j', (website, linked) => {
  expect(mailFooterDefaults({ sender: null, profile: { website }, channels: null })).toEqual({
    sender: {},
    footer: { website: linked, social: [] },
  })
})

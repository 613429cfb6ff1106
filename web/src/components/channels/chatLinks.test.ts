/*
 * Checks the chat links for each platform. Instagram needs a handle and Facebook a page ID;
 * without them, or on another platform, the link is null. `refLink` trims and encodes the code,
 * and a blank or non-string code also gives null.
 */
import { expect, test } from 'vitest'
import { refLink, refLinkFor } from './chatLinks.ts'

const instagram = { platform: 'instagram', handle: 'salong.saga' }

test.each([
  [instagram, ' bio ', 'https://ig.me/m/salong.saga?ref=bio'],
  [instagram, 'å b', 'https://ig.me/m/salong.saga?ref=%C3%A5%20b'],
  [{ platform: 'facebook', meta: { pageId: '12' } }, 'bio', 'https://m.me/12?ref=bio'],
  [{ platform: 'facebook', handle: 'saga' }, 'bio', null],
  [{ platform: 'instagram' }, 'bio', null],
  [{ platform: 'threads', handle: 'saga' }, 'bio', null],
  [instagram, '  ', null],
  [instagram, 7, null],
  [null, 'bio', null],
])('the link of %j with the code %j', (channel, code, link) => {
  expect(refLink(channel, code)).toBe(link)
})

test('a code that is being typed is not encoded', () => {
  expect(refLinkFor(instagram, 'å b')).toBe('https://ig.me/m/salong.saga?ref=å b')
})

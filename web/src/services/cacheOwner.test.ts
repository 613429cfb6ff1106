/*
 * Checks `isForeignCache` against a table of situations. After its title, each row lists the
 * current uid, the stored owner, whether somebody was signed in since the page loaded, and the
 * expected result.
 */
import { expect, test } from 'vitest'
import { isForeignCache } from './cacheOwner.ts'

test.each([
  ['the first sign-in on a device', 'a', null, false, false],
  ['the owner comes back', 'a', 'a', false, false],
  ['somebody else signs in', 'b', 'a', false, true],
  ['signing out', null, 'a', true, true],
  ['signing out where storage is refused', null, null, true, true],
  ['a sign-in that ended in another tab', null, 'a', false, true],
  ['a visitor', null, null, false, false],
] as const)('%s', (_, uid, owner, wasSignedIn, isForeign) => {
  expect(isForeignCache(uid, owner, wasSignedIn)).toBe(isForeign)
})

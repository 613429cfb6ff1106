/*
 * Checks the follower numbers and the choice of recent failures with fixed data, without rendering
 * anything.
 */
import { expect, test } from 'vitest'
import { computeFollowerChange, recentFailures } from './numbers.ts'

// The newest count comes first. A snapshot without a count is skipped, so 1250 is compared with
// 1200, while a count of 0 is a real number and is kept.
test.each([
  ['grew', [1250, undefined, 1200], { newest: 1250, change: 50 }],
  ['shrank', [1150, 1200], { newest: 1150, change: -50 }],
  ['was counted once', [0], { newest: 0, change: undefined }],
  ['has no followers', [undefined], undefined],
])('the followers of a channel that %s', (_, followers, shown) => {
  expect(computeFollowerChange(followers.map((one) => ({ followers: one })))).toEqual(shown)
})

test('a failure counts as recent by its scheduled time, or else by its last change', () => {
  const now = Date.UTC(2026, 11, 24)
  const ago = (days: number) => new Date(now - days * 86_400_000)
  // The cutoff is 14 days before `now`, so 13 and 15 days lie on either side of it.
  const posts = [
    { id: 'old, and changed today', scheduledAt: ago(15), updatedAt: ago(0) },
    { id: 'recent', scheduledAt: ago(13) },
    { id: 'never scheduled', updatedAt: ago(1) },
    { id: 'without any time' },
  ]
  expect(recentFailures(posts, now).map(({ id }) => id)).toEqual(['recent', 'never scheduled'])
})

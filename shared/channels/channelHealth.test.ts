/*
 * Checks what a channel asks of its members, when its sign-in expires, and how stored times of
 * many shapes become milliseconds. The current time is passed in as a constant, so the results
 * don't depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { DAY_MS } from '../durations.ts'
import { timestampMs } from '../timestampMs.ts'
import { channelHealth, isOwnProfilePlatform, reconnectByMs, tokenExpiryMs } from './channelHealth.ts'

const NOW = Date.UTC(2026, 5, 1)
/**
 * LinkedIn's personal accounts don't renew by themselves, so their expiry counts. `more` is spread
 * last and can override this.
 */
const createLinkedinChannel = (days: number, more = {}) => ({
  platform: 'linkedin',
  tokenExpiresAt: NOW + days * DAY_MS,
  ...more,
})

// The limits are inclusive: an expiry at this very moment means reconnecting, and one exactly
// seven days ahead already gives the warning.
test.each([
  ['nothing', null, null],
  ['a moved channel, whatever else is wrong', { status: 'moved', publishDenied: true }, null],
  ['no permission to publish', { publishDenied: true, status: 'expired' }, 'publish'],
  ['an expired channel', { platform: 'x', status: 'expired' }, 'reconnect'],
  ['a sign-in that ran out', createLinkedinChannel(0), 'reconnect'],
  ['a sign-in that runs out in a week', createLinkedinChannel(7), 'expiring'],
  ['a sign-in that lasts', createLinkedinChannel(8), null],
  [
    'a broken inbox before a coming expiry',
    createLinkedinChannel(3, { inboxSubscription: { ok: false } }),
    'inbox',
  ],
  ['an inbox without a status', { platform: 'instagram', inboxSubscription: {} }, null],
  ['a sign-in that renews by itself', { platform: 'facebook', tokenExpiresAt: NOW }, null],
  [
    'a channel that does not renew, on a platform that does',
    { platform: 'x', tokenRenews: false, tokenExpiresAt: NOW },
    'reconnect',
  ],
  [
    'a channel that renews, on a platform that does not',
    createLinkedinChannel(1, { tokenRenews: true }),
    null,
  ],
] as const)('%s', (_, channel, attention) => {
  expect(channelHealth(channel, NOW)).toBe(attention)
})

test('only an active channel has an expiry, and people are told the day before', () => {
  expect(tokenExpiryMs(createLinkedinChannel(3, { status: 'error' }))).toBe(0)
  expect(reconnectByMs(tokenExpiryMs(createLinkedinChannel(3)))).toBe(NOW + 2 * DAY_MS)
  // 0 means no expiry and must stay 0; taking a day off would make it a negative time.
  expect(reconnectByMs(0)).toBe(0)
  expect([
    isOwnProfilePlatform({ platform: 'linkedin' }),
    isOwnProfilePlatform({ platform: 'linkedin_org' }),
  ]).toEqual([true, false])
})

// What can't be read as a time gives 0 instead of NaN or an exception. The object whose `toString`
// and `valueOf` are numbers would throw if converted to a number.
test.each([
  [5000, 5000],
  [{ toMillis: () => 7 }, 7],
  [new Date(9), 9],
  [new Date('never'), 0],
  [{ seconds: 2, nanoseconds: 5 }, 2000],
  [{ _seconds: 3 }, 3000],
  [{ seconds: { toString: 1, valueOf: 1 } }, 0],
  ['2026-01-01T12:00:00+01:00', Date.UTC(2026, 0, 1, 11)],
  ['soon', 0],
  [1e300, 0],
  [Number.POSITIVE_INFINITY, 0],
  [null, 0],
])('timestampMs(%j) is %i', (value, milliseconds) => {
  expect(timestampMs(value)).toBe(milliseconds)
})

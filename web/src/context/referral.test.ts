// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { isReferralCode } from '../../../shared/account/referralCode.ts'
import { claimStoredReferral, rememberReferral, storedReferral } from './referral.ts'

const CODE = 'abcd2345'
const DAY = 86_400_000

beforeEach(() => localStorage.clear())

// In turn: a character too few, one too many, a capital, the letter `i`, the digit `0` and a line
// break. The last four have the right length of eight, so only their characters can rule them out.
test.each(['abcd234', 'abcd23456', 'Abcd2345', 'abcdi234', 'abcd0234', 'abcd\n234'])(
  '%j is no referral code',
  (text) => {
    expect(isReferralCode(text)).toBe(false)
  },
)

test('a referral code is stored for thirty days', () => {
  // Both functions accept the time as an argument, so the test needs no fake clock.
  rememberReferral(CODE, 0)
  expect([storedReferral(29 * DAY), storedReferral(31 * DAY)]).toEqual([CODE, null])
})

// The last column is what remains stored: only `not_ready` keeps the code for another attempt.
test.each([
  ['counted', { reason: undefined }, null],
  ['refused', { reason: 'own_code' }, null],
  ['too early', { reason: 'not_ready' }, CODE],
])('a code that is %s', async (_, answer, left) => {
  rememberReferral(CODE)
  const claim = vi.fn().mockResolvedValue(answer)
  await claimStoredReferral(claim)
  expect(claim).toHaveBeenCalledWith({ code: CODE })
  expect(storedReferral()).toBe(left)
})

test('a failed claim keeps the code, and without one nothing is called', async () => {
  const claim = vi.fn().mockRejectedValue(new Error('offline'))
  // Nothing is stored yet, so this null comes before `claim` is reached. The second null below
  // comes from the rejected request.
  expect(await claimStoredReferral(claim)).toBeNull()
  expect(claim).not.toHaveBeenCalled()
  rememberReferral(CODE)
  expect(await claimStoredReferral(claim)).toBeNull()
  expect(storedReferral()).toBe(CODE)
})

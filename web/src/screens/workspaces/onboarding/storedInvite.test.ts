// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { isDeadInviteError, rememberInvite, storedInvite } from './storedInvite.ts'

/**
 * Fourteen days in milliseconds.
 */
const LIFETIME = 14 * 86_400_000

test('an invitation is stored for its user, for fourteen days', () => {
  rememberInvite('saga', 'T', 0)
  // Must store nothing, as there is no user to keep it for.
  rememberInvite('', 'T', 0)
  // The last millisecond in which the invitation counts, and the first in which it doesn't.
  expect([storedInvite('saga', LIFETIME - 1), storedInvite('saga', LIFETIME)]).toEqual(['T', null])
  expect([storedInvite('siri', 0), storedInvite(undefined, 0)]).toEqual([null, null])
  // In turn: a token that isn't a string, a missing time, JSON without an object, and broken JSON.
  for (const damaged of ['{"token":5,"at":0}', '{"token":"T"}', 'null', '{']) {
    localStorage.setItem('bm.invite.saga', damaged)
    expect(storedInvite('saga', 0), damaged).toBeNull()
  }
})

test.each([
  ['functions/not-found', undefined, true],
  ['functions/permission-denied', undefined, true],
  ['functions/failed-precondition', 'invite_expired', true],
  ['functions/failed-precondition', undefined, false],
  ['functions/internal', undefined, false],
])('%s with the reason "%s" ends the invitation: %s', (code, reason, isDead) => {
  // Imitates an error from Firebase Functions, with its `code` and `details`.
  expect(isDeadInviteError(Object.assign(new Error(), { code, details: { reason } }))).toBe(isDead)
})

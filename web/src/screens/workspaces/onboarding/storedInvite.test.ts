// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { isDeadInviteError, rememberInvite, storedInvite } from './storedInvite.ts'

const LIFETIME = 14 * 86_400_000

test('an invitation is kept for its person, for fourteen days', () => {
  rememberInvite('saga', 'T', 0)
  rememberInvite('', 'T', 0)
  expect([storedInvite('saga', LIFETIME - 1), storedInvite('saga', LIFETIME)]).toEqual(['T', null])
  expect([storedInvite('siri', 0), storedInvite(undefined, 0)]).toEqual([null, null])
  for (const damaged of ['{"token":5,"at":0}', '{"token":"T"}', 'null', '{']) {
    localStorage.setItem('bm.invite.saga', damaged)
    expect(storedInvite('saga', 0), damaged).toBeNull()
  }
})

test.each([
  ['functions/not-found', 'Gone', true],
  ['functions/permission-denied', 'For somebody else', true],
  ['functions/failed-precondition', 'It has EXPIRED.', true],
  ['functions/failed-precondition', 'Confirm your email first.', false],
  ['functions/internal', 'internal [0]', false],
])('%s "%s" ends the invitation: %s', (code, message, isDead) => {
  expect(isDeadInviteError(Object.assign(new Error(message), { code }))).toBe(isDead)
})

/*
 * Checks that a real password is still accepted right after hundreds of other checks and hashes
 * were started without waiting for them.
 */
import { expect, test } from 'vitest'
import { hashPassword, verifyPassword } from './passwords.ts'

const PASSWORD = 'rätt lösen'

test('people can still sign in during many attempts with made-up addresses and many sign-ups', async () => {
  const stored = await hashPassword(PASSWORD)
  void Promise.allSettled(Array.from({ length: 500 }, () => verifyPassword('x', undefined)))
  expect(await verifyPassword(PASSWORD, stored)).toBe(true)
  void Promise.allSettled(Array.from({ length: 500 }, () => hashPassword('x')))
  expect(await verifyPassword(PASSWORD, stored)).toBe(true)
})

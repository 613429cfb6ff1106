import { expect, test } from 'vitest'
import { hashPassword, passwordFits } from './passwords.ts'

const PASSWORD = 'rätt lösen'

test('people can still sign in during many attempts with made-up addresses and many sign-ups', async () => {
  const stored = await hashPassword(PASSWORD)
  void Promise.allSettled(Array.from({ length: 500 }, () => passwordFits('x', undefined)))
  expect(await passwordFits(PASSWORD, stored)).toBe(true)
  void Promise.allSettled(Array.from({ length: 500 }, () => hashPassword('x')))
  expect(await passwordFits(PASSWORD, stored)).toBe(true)
})

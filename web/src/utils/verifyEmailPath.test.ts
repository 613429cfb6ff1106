/*
 * Checks which paths the sign-in may continue to: exact forms pass unchanged, and all the other
 * values tried here give null.
 */
import { expect, test } from 'vitest'
import { safeNextPath, verifyEmailPath } from './verifyEmailPath.ts'

/**
 * Ten characters, the fewest that the pattern takes, so cutting one off must fail.
 */
const UID = 'a1B2c3D4e5'
/**
 * 16 characters four times make the 64 that the pattern demands.
 */
const TOKEN = '0123456789abcdef'.repeat(4)

test('accepts the links of confirmation mails and of mails to operators', () => {
  const path = `/verify-email?uid=${UID}&token=${TOKEN}`
  expect(safeNextPath(path)).toBe(path)
  expect(verifyEmailPath(UID, TOKEN)).toBe(path)
  // `/admin/users` fails because the pattern for operators takes only these two paths.
  expect(['/admin', '/admin/access', '/admin/users'].map(safeNextPath)).toEqual([
    '/admin',
    '/admin/access',
    null,
  ])
})

test.each([
  'manager?t=run.r1-a.1798095600000',
  'inbox?c=a1b2c3',
  'compose/a1B2',
  'channels',
  'analytics',
  'queue?status=draft',
  'contacts',
  'mail',
  'mail/c1',
  'mail/automations/a1',
  'email/settings',
  'pages',
  'pages/spring',
])('accepts the screen that a mail leads to: %s', (screen) => {
  const path = `/w/w1/${screen}`
  // No part of the pattern takes `&`, so an added key spoils each of these paths.
  expect([safeNextPath(path), safeNextPath(`${path}&x=//evil.example`)]).toEqual([path, null])
})

// The patterns are anchored at both ends, so even a line break after a valid path is refused.
test.each([
  ['a short uid', `/verify-email?uid=${UID.slice(1)}&token=${TOKEN}`],
  ['a long uid', `/verify-email?uid=${'a'.repeat(129)}&token=${TOKEN}`],
  ['a capital in the token', `/verify-email?uid=${UID}&token=${TOKEN.replace('a', 'A')}`],
  ['a short token', `/verify-email?uid=${UID}&token=${TOKEN.slice(1)}`],
  ['the keys the other way round', `/verify-email?token=${TOKEN}&uid=${UID}`],
  ['one more key', `/verify-email?uid=${UID}&token=${TOKEN}&x=1`],
  ['a line after it', `/verify-email?uid=${UID}&token=${TOKEN}\n`],
  ['another path', '/w/abc/settings'],
  ['a whole address', `https://evil.example/verify-email?uid=${UID}&token=${TOKEN}`],
  ['nothing', null],
])('refuses %s', (_, value) => {
  expect(safeNextPath(value)).toBeNull()
})

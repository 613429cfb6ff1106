/*
 * Checks which translation key `channelErrors` picks for a stored error, above all where a code
 * and a message point to different ones.
 */
import { expect, test } from 'vitest'
import { channelErrors } from './channelErrors.ts'

// Several rows depend on the order of the known errors: `meta_10` alone would be a missing
// permission, but the expired session is listed earlier and wins.
test.each([
  ['a code, whatever the message', { lastErrorCode: 'x_401', lastError: 'session has expired' }, 'xAccess'],
  ['words in capitals', { lastError: 'The ACCESS TOKEN has since EXPIRED' }, 'tokenExpired'],
  [
    'an expired session before a missing permission',
    { lastErrorCode: 'meta_10', lastError: 'Session has expired' },
    'tokenExpired',
  ],
  ['a permission', { lastErrorCode: 'meta_200' }, 'pagePermission'],
  ['a changed password', { lastErrorCode: 'other', lastError: 'She changed her password' }, 'revoked'],
  [
    'the wording of Meta at another platform',
    { platform: 'linkedin', lastError: 'The token was revoked' },
    null,
  ],
  [
    'a code of Facebook’s on any platform',
    { platform: 'linkedin', lastErrorCode: 'meta_190' },
    'tokenExpired',
  ],
  ['a code in capitals is unknown', { lastErrorCode: 'X_401' }, null],
  ['no error', {}, null],
])('%s', (_, channel, key) => {
  // For a null key, `&&` passes the null on, so the result must be null itself.
  expect(channelErrors(channel)).toBe(key && `channels.err.${key}`)
})

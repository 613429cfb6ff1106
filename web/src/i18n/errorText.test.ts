/*
 * Checks which text a person gets to see for an error, by passing made-up failures through
 * errorText and comparing the result with the real Swedish translations. The failures copy the
 * code and message shapes of the Firebase libraries, because errorText decides on exactly those
 * two, plus the reason that a refusal carries. One table covers the cases with a connection, and a
 * separate test covers the same kind of failure on an offline device.
 */
import { expect, test, vi } from 'vitest'
import type { RefusalReason } from '../../../shared/refusalReason.ts'
import { errorText, i18nError } from './errorText.ts'
import { translate } from './messages.ts'
import type { T } from './useT.ts'

/**
 * Uses the real Swedish texts, so a sentence that comes back in English shows that the service's
 * own message was passed through.
 */
const t: T = (key, variables) => translate('sv', key, variables)

/**
 * It has to be a real Error: errorText turns any other value into a plain string and never looks
 * at its code.
 */
const failure = (code: string, message: string) => Object.assign(new Error(message), { code })

/**
 * The message differs from each expected text. If the reason were ignored, the row would get "A
 * sentence of the backend." and fail.
 */
const refusal = (code: string, reason: RefusalReason) =>
  Object.assign(failure(code, 'A sentence of the backend. [400]'), { details: { reason } })

// Several rows guard the order of the checks in errorText. An oversized record has the code
// invalid-argument, which is also in DATABASE_FAULTS, so the size test must come first. "Firebase:
// Error (auth/odd)." loses its prefix and then its code, which leaves an empty string and so the
// general text. The status in "File [404]" stays, because only codes that start with functions/
// have it removed.
test.each([
  [
    'an error with a translation key',
    i18nError('access.verify.sent', 'A link is sent', { email: 'a@b.se' }),
    'En ny länk är på väg till a@b.se.',
  ],
  ['an operation', failure('functions/not-found', 'The link is used. [404]'), 'The link is used.'],
  [
    'an operation in a deleted workspace',
    refusal('functions/not-found', 'workspace_gone'),
    t('error.workspaceGone'),
  ],
  ['an operation for other roles', refusal('functions/permission-denied', 'role'), t('error.refused')],
  ['an error with an unknown code', failure('odd', 'File [404]'), 'File [404]'],
  [
    'a file on a slow line',
    failure('storage/retry-limit-exceeded', 'Firebase Storage: Max retry time for operation exceeded.'),
    t('error.unreachable'),
  ],
  [
    'an unknown error of the file storage',
    failure('storage/unknown', 'Firebase Storage: An unknown error occurred.'),
    t('error.file'),
  ],
  ['the sign-in service', failure('auth/odd', 'Firebase: Try again later. (auth/odd).'), 'Try again later.'],
  [
    'too many wrong passwords',
    failure('auth/too-many-requests', 'Firebase: Try again later. (auth/too-many-requests).'),
    t('error.tooManyTries'),
  ],
  [
    'too many passwords at once, from an operation',
    refusal('functions/invalid-argument', 'too_many_tries'),
    t('error.tooManyTries'),
  ],
  [
    'a password that the project finds too simple',
    failure(
      'auth/password-does-not-meet-requirements',
      'Firebase: Missing password requirements: […] (auth/password-does-not-meet-requirements).',
    ),
    t('auth.err.simplePassword'),
  ],
  [
    'an error of the sign-in service without a message',
    failure('auth/odd', 'Firebase: Error (auth/odd).'),
    t('error.ours'),
  ],
  ['an operation without an answer', failure('functions/internal', 'internal [0]'), t('error.unanswered')],
  [
    'an operation that takes too long',
    failure('functions/deadline-exceeded', 'deadline-exceeded'),
    t('error.unanswered'),
  ],
  [
    'a lost connection at sign-in',
    failure('auth/network-request-failed', 'Firebase: …'),
    t('error.unreachable'),
  ],
  [
    'a record with too many writes at once',
    failure('aborted', 'Too much contention on these documents. Please try again.'),
    t('error.ours'),
  ],
  ['a deleted record', failure('not-found', 'No document to update: a/b'), t('error.refused')],
  [
    'a record that is too large',
    failure(
      'invalid-argument',
      "Document 'a/b' cannot be written because its size (1,100,000 bytes) exceeds the maximum allowed size of 1,048,576 bytes.",
    ),
    t('error.tooLarge'),
  ],
  ['a link that is replaced', refusal('functions/not-found', 'dead_link'), t('error.deadLink')],
  [
    'a record of too many fields',
    failure('invalid-argument', 'too many index entries for entity a/b'),
    t('error.tooLarge'),
  ],
  ['an overloaded server', failure('resource-exhausted', 'There is …'), t('error.unreachable')],
  ['no error at all', undefined, ''],
  ['a plain text', 'odd', 'odd'],
])('%s', (_, error, text) => {
  // The first column only fills the test's name. The rows that expect error.unanswered need
  // isOffline() to be false here.
  expect(errorText(t, error)).toBe(text)
})

test('without a connection, the text does not say that the operation may have succeeded', () => {
  vi.stubGlobal('navigator', { onLine: false })
  // The same failure gives error.unanswered in the table. Offline, mayHaveSucceeded is false, and
  // isLostConnection still accepts it as unanswered.
  expect(errorText(t, failure('functions/internal', 'internal [0]'))).toBe(t('error.unreachable'))
  // Without this, later tests in this file would also see an offline device.
  vi.unstubAllGlobals()
})

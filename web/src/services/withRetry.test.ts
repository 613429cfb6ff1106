/*
 * Drives `withRetry` with a mock whose first call rejects, and tells from the result and the
 * number of calls whether there was a second attempt.
 */
import { expect, test, vi } from 'vitest'
import { withRetry } from './withRetry.ts'

// "[0]" in place of an HTTP status means that there was no response.
test.each([
  ['internal', 'internal [0]', 2],
  ['internal', 'internal [500]', 1],
  ['deadline-exceeded', 'deadline-exceeded', 1],
])('an idempotent operation that fails with "%s" (%s) is called %i times', async (code, message, calls) => {
  const failure = Object.assign(new Error(message), { code: `functions/${code}` })
  const ask = vi.fn().mockRejectedValueOnce(failure).mockResolvedValue('done')
  // If two calls are expected, the second one answers. Otherwise the caller must get the very same
  // error object, not a copy or a wrapper.
  await (calls === 2
    ? expect(withRetry(ask)('Saga')).resolves.toBe('done')
    : expect(withRetry(ask)('Saga')).rejects.toBe(failure))
  expect(ask).toHaveBeenCalledTimes(calls)
})

test('if the second call fails too, the first error is thrown', async () => {
  const failure = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })
  // Later calls fail with another error, so `toBe(failure)` proves that the error of the retry is
  // dropped.
  const ask = vi.fn().mockRejectedValueOnce(failure).mockRejectedValue(new Error('Gone'))
  await expect(withRetry(ask)('Saga')).rejects.toBe(failure)
})

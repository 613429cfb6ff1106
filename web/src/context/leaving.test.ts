/*
 * Checks how long `isLeaving` stays true: not at all after a definite refusal, for a minute after
 * a lost answer, and without limit while the operation runs.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { isLeaving, runLeaving } from './leaving.ts'

// Fake timers also replace `Date.now`, which `isLeaving` compares with.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('after a lost answer, a workspace counts as left deliberately for one minute', async () => {
  const failWith = (code: string) => () => Promise.reject(Object.assign(new Error('No'), { code }))
  await expect(runLeaving('w1', failWith('functions/failed-precondition'))).rejects.toThrow()
  expect(isLeaving('w1')).toBe(false)
  await expect(runLeaving('w1', failWith('functions/deadline-exceeded'))).rejects.toThrow()
  expect(isLeaving('w1')).toBe(true)
  vi.advanceTimersByTime(61_000)
  expect(isLeaving('w1')).toBe(false)
  await runLeaving('w1', async () => {
    // The operation outlasts the minute here, but the limit is infinite until it settles.
    vi.advanceTimersByTime(61_000)
    expect(isLeaving('w1')).toBe(true)
  })
})

// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { isUpdateBlocked, runBlockingUnload, runUninterrupted } from './runningWork.ts'

test.each([
  ['an action', runUninterrupted],
  ['an upload', runBlockingUnload],
])('%s blocks updates until it has ended, even with an error', async (_, run) => {
  let reject = (_: Error) => {}
  const promise = new Promise<void>((_, fail) => {
    reject = fail
  })
  // Not awaited yet. Both functions register the work before their first `await`, so updates are
  // blocked as soon as the call returns, and the rejection must lift that again.
  const work = run(() => promise)
  expect(isUpdateBlocked()).toBe(true)
  reject(new Error('No connection'))
  await expect(work).rejects.toThrow('No connection')
  expect(isUpdateBlocked()).toBe(false)
})

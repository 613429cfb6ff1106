// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { holdingPage, isPageHeld, undisturbed } from './pageWork.ts'

// The first is tracked in a set of promises, the second by a `beforeunload` listener. `isPageHeld`
// must see both, and a rejection must release both.
test.each([
  ['an action', undisturbed],
  ['an upload', holdingPage],
])('%s holds the page until it has ended, also badly', async (_, run) => {
  let reject = (_: Error) => {}
  const promise = new Promise<void>((_, fail) => {
    reject = fail
  })
  const work = run(() => promise)
  expect(isPageHeld()).toBe(true)
  reject(new Error('No connection'))
  await expect(work).rejects.toThrow('No connection')
  expect(isPageHeld()).toBe(false)
})

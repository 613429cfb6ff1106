// @vitest-environment jsdom
import { expect, test } from 'vitest'
import {
  answerOtherTabs,
  isUpdateBlocked,
  runBlockingUnload,
  runUninterrupted,
  wouldAnyTabLoseWork,
} from './runningWork.ts'

test.each([
  ['an action', runUninterrupted],
  ['an upload', runBlockingUnload],
])('%s blocks updates until it has ended, even with an error', async (_, run) => {
  let reject = (_: Error) => {}
  const promise = new Promise<void>((_, fail) => {
    reject = fail
  })
  const work = run(() => promise)
  expect(isUpdateBlocked()).toBe(true)
  reject(new Error('No connection'))
  await expect(work).rejects.toThrow('No connection')
  expect(isUpdateBlocked()).toBe(false)
})

test('a tab that signs out is told about running work in another tab', async () => {
  const stop = answerOtherTabs()
  expect(await wouldAnyTabLoseWork()).toBe(false)
  // Asks like another tab that signs out.
  const ask = new BroadcastChannel('bm-page-work')
  const answer = new Promise((resolve) => {
    ask.onmessage = ({ data }) => resolve(data)
  })
  await runBlockingUnload(async () => {
    ask.postMessage('held?')
    expect(await answer).toBe('held')
  })
  ask.close()
  stop()
})

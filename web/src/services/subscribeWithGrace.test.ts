/*
 * Tests which answers `subscribeWithGrace` passes on, and with which `timedOut` flag. A mock
 * replaces the Firestore subscription, and `listen` picks up the callbacks it was given, so that a
 * test can play the cache, the server or a failure. Fake timers move past the grace period of 4
 * seconds.
 */
import type { DocumentReference, Query } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

const LIST = { type: 'query' } as Query
/**
 * `type` decides whether a substitute answer is a document or a list, and the document takes over
 * the `id`.
 */
const DOCUMENT = { type: 'document', id: 'w1' } as DocumentReference

const list = (fromCache: boolean, ...docs: string[]) => ({
  docs,
  empty: docs.length === 0,
  metadata: { fromCache },
})

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function listen(target: Query | DocumentReference = LIST) {
  const delivered: [unknown, boolean][] = []
  const onError = vi.fn()
  const subscribe = vi.fn((_target, _options, _onNext, _onFailure) => () => {})
  const stop = subscribeWithGrace(
    target,
    (next, { timedOut }) => void delivered.push([next, timedOut]),
    onError,
    { subscribe },
  )
  // The subscription starts during the call above, so the callbacks are known by now.
  const [, , onNext, onFailure] = subscribe.mock.lastCall as unknown as [
    target: unknown,
    options: unknown,
    onNext: (answer: unknown) => void,
    onFailure: (error: Error) => void,
  ]
  return {
    delivered,
    onError,
    stop,
    answer: onNext,
    fail: () => onFailure(new Error()),
  }
}

test('an empty answer of the cache is held back until the server answers', () => {
  const { delivered, answer } = listen()
  answer(list(true))
  expect(delivered).toEqual([])
  answer(list(false))
  // Goes far beyond the grace period. A timer that was still running would deliver a second
  // answer, marked as timed out.
  vi.advanceTimersByTime(10_000)
  expect(delivered).toEqual([[list(false), false]])
})

test('cached records are delivered at once, and no time-out follows', () => {
  const { delivered, answer } = listen()
  answer(list(true, 'a'))
  vi.advanceTimersByTime(10_000)
  expect(delivered).toEqual([[list(true, 'a'), false]])
})

// The held back empty answer is delivered at 4 seconds. The cached record after it is still
// marked, the server's answer clears the mark, and a later cached answer doesn't bring it back.
test('the timedOut flag stays until the server answers, and never returns', () => {
  const { delivered, answer } = listen()
  answer(list(true))
  vi.advanceTimersByTime(4000)
  answer(list(true, 'a'))
  answer(list(false, 'a'))
  answer(list(true, 'a'))
  expect(delivered.map(([, timedOut]) => timedOut)).toEqual([true, true, false, false])
})

test('without any answer, an empty snapshot is delivered', () => {
  const [query, document] = [listen(LIST), listen(DOCUMENT)]
  vi.advanceTimersByTime(4000)
  expect(query.delivered).toMatchObject([[{ empty: true, size: 0, docs: [] }, true]])
  const [answer] = document.delivered[0] as [{ id: string; exists(): boolean; data(): unknown }, boolean]
  expect([answer.id, answer.exists(), answer.data()]).toEqual(['w1', false, undefined])
})

test('after an error or a stop nothing more is delivered', () => {
  const [failed, stopped] = [listen(), listen()]
  failed.answer(list(true))
  failed.fail()
  stopped.answer(list(true))
  stopped.stop()
  vi.advanceTimersByTime(10_000)
  // The mock's stop function does nothing, so this late answer does arrive and has to be ignored
  // because the listener is closed.
  stopped.answer(list(false, 'late'))
  expect(failed.onError).toHaveBeenCalledOnce()
  expect([failed.delivered, stopped.delivered]).toEqual([[], []])
})

import type { DocumentReference, Query } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

const LIST = { type: 'query' } as Query
const DOCUMENT = { type: 'document', id: 'w1' } as DocumentReference

const list = (fromCache: boolean, ...docs: string[]) => ({
  docs,
  empty: docs.length === 0,
  metadata: { fromCache },
})

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A listener on a database that answers when the test says so. */
function listen(target: Query | DocumentReference = LIST) {
  const delivered: [unknown, boolean][] = []
  const onError = vi.fn()
  let answer = (_: unknown) => {}
  let fail = (_: Error) => {}
  const stop = subscribeWithGrace(
    target,
    (next, { timedOut }) => void delivered.push([next, timedOut]),
    onError,
    {
      subscribe: (_target, _options, onNext, onFailure) => {
        answer = onNext as typeof answer
        fail = onFailure
        return () => {}
      },
    },
  )
  return {
    delivered,
    onError,
    stop,
    answer: (value: unknown) => answer(value),
    fail: (error: Error) => fail(error),
  }
}

test('an empty answer of the cache waits for the server, which then decides', () => {
  const { delivered, answer } = listen()
  answer(list(true))
  expect(delivered).toEqual([])
  answer(list(false))
  vi.advanceTimersByTime(10_000)
  expect(delivered).toEqual([[list(false), false]])
})

test('what the cache holds is shown at once, and a time-out follows where it may not be all', () => {
  const [part, whole] = [list(true, 'a'), { ...list(true, 'a'), _snapshot: { hasCachedResults: true } }]
  const [first, second] = [listen(), listen()]
  first.answer(part)
  second.answer(whole)
  vi.advanceTimersByTime(10_000)
  expect(first.delivered).toEqual([
    [part, false],
    [part, true],
  ])
  expect(second.delivered).toEqual([[whole, false]])
})

test('the time-out mark stays until the server answers, and never returns', () => {
  const { delivered, answer } = listen()
  answer(list(true))
  vi.advanceTimersByTime(4000)
  answer(list(true, 'a'))
  answer(list(false, 'a'))
  answer(list(true, 'a'))
  expect(delivered.map(([, timedOut]) => timedOut)).toEqual([true, true, false, false])
})

test('without any answer, an empty one of the right shape is made up', () => {
  const [query, document] = [listen(LIST), listen(DOCUMENT)]
  vi.advanceTimersByTime(4000)
  expect(query.delivered).toMatchObject([[{ empty: true, size: 0, docs: [] }, true]])
  const [answer] = document.delivered[0] as [{ id: string; exists(): boolean; data(): unknown }, boolean]
  expect([answer.id, answer.exists(), answer.data()]).toEqual(['w1', false, undefined])
})

test('after an error or a stop nothing more is delivered', () => {
  const [failed, stopped] = [listen(), listen()]
  failed.answer(list(true))
  failed.fail(new Error('no'))
  stopped.answer(list(true))
  stopped.stop()
  vi.advanceTimersByTime(10_000)
  stopped.answer(list(false, 'late'))
  expect(failed.onError).toHaveBeenCalledOnce()
  expect([failed.delivered, stopped.delivered]).toEqual([[], []])
})

test('a refusal waits until whoever knows of it has stopped listening', () => {
  const refusal = Object.assign(new Error(), { code: 'permission-denied' })
  const [left, stayed] = [listen(), listen()]
  for (const { fail } of [left, stayed]) fail(refusal)
  left.stop()
  vi.advanceTimersByTime(10_000)
  expect(left.onError).not.toHaveBeenCalled()
  expect(stayed.onError.mock.calls).toEqual([[refusal]])
  expect(stayed.delivered).toEqual([])
})

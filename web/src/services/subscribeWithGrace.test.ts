import type { DocumentReference, Query } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { retryRefused } from './refusals.ts'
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

function listen(target: Query | DocumentReference = LIST, { retriesRefusals = false } = {}) {
  const delivered: [unknown, boolean][] = []
  const onError = vi.fn()
  const subscribe = vi.fn((_target, _options, _onNext, _onFailure) => () => {})
  const stop = subscribeWithGrace(
    target,
    (next, { timedOut }) => void delivered.push([next, timedOut]),
    onError,
    { retriesRefusals, subscribe },
  )
  const latest = () => subscribe.mock.lastCall as unknown as [0, 0, (answer: unknown) => void, typeof onError]
  return {
    delivered,
    onError,
    stop,
    countStarts: () => subscribe.mock.calls.length,
    answer: (value: unknown) => latest()[2](value),
    fail: (code = 'unknown') => latest()[3](Object.assign(new Error(), { code })),
  }
}

test('an empty answer of the cache is held back until the server answers', () => {
  const { delivered, answer } = listen()
  answer(list(true))
  expect(delivered).toEqual([])
  answer(list(false))
  vi.advanceTimersByTime(10_000)
  expect(delivered).toEqual([[list(false), false]])
})

test('cached records are delivered at once, and a time-out follows if they may be incomplete', () => {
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
  stopped.answer(list(false, 'late'))
  expect(failed.onError).toHaveBeenCalledOnce()
  expect([failed.delivered, stopped.delivered]).toEqual([[], []])
})

test('a refusal is reported after a delay, and not if the listener is stopped meanwhile', () => {
  const [left, stayed] = [listen(), listen()]
  for (const { fail } of [left, stayed]) fail('permission-denied')
  left.stop()
  vi.advanceTimersByTime(10_000)
  expect(left.onError).not.toHaveBeenCalled()
  expect(stayed.onError).toHaveBeenCalledOnce()
  expect(stayed.delivered).toEqual([])
})

test.each(['unavailable', 'resource-exhausted'])('after "%s" the listener retries by itself', (code) => {
  const { delivered, onError, countStarts, answer, fail } = listen()
  answer(list(false, 'a'))
  for (let tries = 0; tries < 8; tries++) {
    fail(code)
    vi.advanceTimersByTime(60_000)
  }
  expect(countStarts()).toBe(9)
  answer(list(false, 'a', 'b'))
  expect(delivered.map(([one]) => one)).toEqual([list(false, 'a'), list(false, 'a', 'b')])
  expect(onError).not.toHaveBeenCalled()
})

test('a refused list is retried on request, and only an answer of the server ends the refusal', () => {
  const { delivered, onError, countStarts, answer, fail, stop } = listen()
  const after = (act: () => void) => {
    act()
    vi.advanceTimersByTime(600_000)
    return [countStarts(), onError.mock.calls.length]
  }
  expect(after(() => fail('failed-precondition'))).toEqual([1, 1])
  expect(after(retryRefused)).toEqual([2, 1])
  answer(list(true, 'a'))
  expect(delivered).toEqual([])
  answer(list(false, 'a', 'b'))
  expect(delivered).toEqual([[list(false, 'a', 'b'), false]])
  expect(after(retryRefused)).toEqual([2, 1])
  expect(after(() => fail('permission-denied'))).toEqual([2, 2])
  stop()
  expect(after(retryRefused)).toEqual([2, 2])
})

test('with retriesRefusals, a refused listener retries at growing intervals', () => {
  const { delivered, onError, countStarts, answer, fail } = listen(DOCUMENT, { retriesRefusals: true })
  fail('permission-denied')
  vi.advanceTimersByTime(600)
  answer(list(false, 'at once'))
  expect(delivered).toHaveLength(1)
  expect(onError).not.toHaveBeenCalled()
  for (let minute = 0; minute < 60; minute++) {
    fail('permission-denied')
    vi.advanceTimersByTime(60_000)
  }
  expect(onError).toHaveBeenCalledOnce()
  expect(countStarts()).toBeLessThan(70)
})

import { act, renderHook } from '@testing-library/react'
import type { Query } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useIsUnreachable } from './reachability.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Opens a live list. `answer` sends an answer of the server. */
function listen(graceMs?: number) {
  let hear = (_: unknown) => {}
  const stop = subscribeWithGrace({ type: 'query' } as Query, () => {}, undefined, {
    graceMs,
    subscribe: (_target, _options, onNext) => {
      hear = onNext as typeof hear
      return () => {}
    },
  })
  return { stop, answer: () => act(() => hear({ docs: [], empty: true, metadata: { fromCache: false } })) }
}

const pass = (seconds: number) => act(() => vi.advanceTimersByTime(seconds * 1000))

test('a slow server is not reported as unreachable', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  const [list, other] = [listen(), listen()]
  pass(9)
  expect(isUnreachable.current).toBe(false)
  other.answer()
  pass(9)
  expect(isUnreachable.current).toBe(false)
  pass(1)
  expect(isUnreachable.current).toBe(true)

  // The message stays while the person moves to other screens.
  list.stop()
  const next = listen()
  pass(8)
  expect(isUnreachable.current).toBe(true)
  next.answer()
  expect(isUnreachable.current).toBe(false)
  next.stop()
  other.stop()
})

test('the server is reported while the person changes screens, and not because of one slow list', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  const patient = listen(60_000)
  for (let minute = 0; minute < 6; minute++) {
    const screen = listen()
    pass(9)
    screen.answer()
    screen.stop()
  }
  pass(7)
  expect(isUnreachable.current).toBe(false)
  patient.stop()
  pass(20)
  const first = listen()
  pass(9)
  first.stop()
  const second = listen()
  pass(5)
  expect(isUnreachable.current).toBe(true)
  second.answer()
  second.stop()
})

test('an offline browser is reported sooner, while a list is waiting', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const { stop } = listen()
  pass(4)
  expect(isUnreachable.current).toBe(true)
  stop()
  pass(10)
  expect(isUnreachable.current).toBe(false)
})

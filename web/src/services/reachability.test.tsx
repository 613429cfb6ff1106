/*
 * Tests when the server counts as unreachable, with fake timers and a replaced Firestore
 * subscription. Each listener runs through `subscribeWithGrace`, which reports its time-out,
 * answer or end to `reachability.ts`, and the rendered hook shows the outcome. That state belongs
 * to the module and outlives a test, so each test stops its listeners.
 */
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

function listen(graceMs?: number) {
  let sendSnapshot = (_: unknown) => {}
  const stop = subscribeWithGrace({ type: 'query' } as Query, () => {}, undefined, {
    graceMs,
    subscribe: (_target, _options, onNext) => {
      sendSnapshot = onNext as typeof sendSnapshot
      return () => {}
    },
  })
  return {
    stop,
    answer: () => act(() => sendSnapshot({ docs: [], empty: true, metadata: { fromCache: false } })),
  }
}

const passSeconds = (seconds: number) => act(() => vi.advanceTimersByTime(seconds * 1000))

test('the server counts as unreachable after ten seconds without any answer', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  const [list, other] = [listen(), listen()]
  passSeconds(9)
  expect(isUnreachable.current).toBe(false)
  // Without this answer, the limit would end at 10 seconds. The answer at 9 restarts it for
  // `list`, which is still waiting, so it ends at 19.
  other.answer()
  passSeconds(9)
  expect(isUnreachable.current).toBe(false)
  passSeconds(1)
  expect(isUnreachable.current).toBe(true)

  // The server still counts as unreachable when the person opens another screen.
  list.stop()
  // Times out at 23 seconds, before the 6 seconds of lingering that began at 19 are over, so the
  // state never drops in between.
  const next = listen()
  passSeconds(8)
  expect(isUnreachable.current).toBe(true)
  next.answer()
  expect(isUnreachable.current).toBe(false)
  next.stop()
  other.stop()
})

test('an unreachable server is reported even if the person changes screens, but one slow list is not enough', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  const patient = listen(60_000)
  for (let minute = 0; minute < 6; minute++) {
    const screen = listen()
    passSeconds(9)
    screen.answer()
    screen.stop()
  }
  // `patient` times out at 60 seconds, but the server last answered at 54, so the limit would end
  // only at 64.
  passSeconds(7)
  expect(isUnreachable.current).toBe(false)
  patient.stop()
  passSeconds(20)
  const first = listen()
  passSeconds(9)
  first.stop()
  const second = listen()
  passSeconds(5)
  expect(isUnreachable.current).toBe(true)
  second.answer()
  second.stop()
})

test('an offline browser is reported sooner, while a list is waiting', () => {
  const { result: isUnreachable } = renderHook(useIsUnreachable)
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const { stop } = listen()
  passSeconds(4)
  expect(isUnreachable.current).toBe(true)
  stop()
  passSeconds(10)
  expect(isUnreachable.current).toBe(false)
})

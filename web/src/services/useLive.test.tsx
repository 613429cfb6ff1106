/*
 * Drives the hook with listeners that the tests hold in their hands: each start hands over its
 * `deliver` function, and a shared `stop` mock counts the endings. The first test changes the key
 * of one component, the second lets several components use one name. Rendering, delivering and
 * unmounting happen in a fixed order, since each count builds on the steps before.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useLive } from './useLive.ts'

test('an answer for one key is never returned for another', () => {
  const deliveries = new Map<string, (answer: string) => void>()
  const stop = vi.fn()
  const { result, rerender } = renderHook(
    ({ id }) =>
      useLive<string>(id, (deliver) => {
        deliveries.set(id, deliver)
        return stop
      }),
    { initialProps: { id: 'a' } },
  )
  expect(result.current.answer).toBeUndefined()
  act(() => deliveries.get('a')?.('of a'))
  expect(result.current.answer).toBe('of a')

  rerender({ id: 'b' })
  expect(stop).toHaveBeenCalledOnce()
  // The answer is stored together with its key, so `of a` no longer counts as the answer for `b`,
  // but remains as the latest one.
  expect(result.current).toEqual({ answer: undefined, latest: 'of a' })
  act(() => deliveries.get('b')?.('of b'))
  expect(result.current.answer).toBe('of b')

  rerender({ id: '' })
  expect(result.current.answer).toBeUndefined()
  // The second call ends the listener for `b`. The empty key starts none, so there is nothing more
  // to stop.
  expect(stop).toHaveBeenCalledTimes(2)
})

test('components with the same name share one listener, until it fails', () => {
  const open: { deliver: (answer: string) => void; end: () => void }[] = []
  const stop = vi.fn()
  const show = () =>
    renderHook(() =>
      useLive<string>(
        'w1',
        (deliver, end) => {
          open.push({ deliver, end })
          return stop
        },
        '[posts] w1',
      ),
    )
  const first = show()
  act(() => open[0]?.deliver('a post'))
  const second = show()
  expect(open).toHaveLength(1)
  // This component was mounted after the delivery, so the shared listener must pass on its last
  // answer to newcomers.
  expect(second.result.current.answer).toBe('a post')

  first.unmount()
  // The second component still uses the listener, which may only stop when the last one leaves.
  expect(stop).not.toHaveBeenCalled()
  act(() => open[0]?.deliver('two posts'))
  expect(second.result.current.answer).toBe('two posts')

  // After `end`, the name is free again. The third component gets a new listener, although the
  // second is still mounted with the failed one.
  open[0]?.end()
  const third = show()
  expect(open).toHaveLength(2)
  second.unmount()
  third.unmount()
  expect(stop).toHaveBeenCalledTimes(2)
})

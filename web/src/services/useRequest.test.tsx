/*
 * Sends requests whose promises the test settles in an order of its choice, to check what the hook
 * shows between an error, a retry and a change of key.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useRequest } from './useRequest.ts'

test('an error stays until the next answer, and a late answer for an earlier key is ignored', async () => {
  let answerLate = (_: string) => {}
  const late = new Promise<string>((resolve) => {
    answerLate = resolve
  })
  const ask = vi.fn((key: string) => (key === 'slow' ? late : Promise.resolve(key)))
  // Only the first call fails, so the retry with the same key gets `a`.
  ask.mockRejectedValueOnce('no')
  const { result, rerender } = renderHook(({ key }) => useRequest(key, () => ask(key)), {
    initialProps: { key: 'a' },
  })
  await act(async () => {})
  expect(result.current).toMatchObject({ error: 'no', isLoading: false })
  // Raises the attempt number, which starts a new request although the key is the same.
  act(() => result.current.tryAgain())
  expect(result.current).toMatchObject({ error: 'no', isLoading: true })
  await act(async () => {})
  expect(result.current).toMatchObject({ answer: 'a', error: undefined, isLoading: false })

  rerender({ key: 'slow' })
  rerender({ key: 'b' })
  await act(async () => {})
  // Moving on to `b` has marked the slow request as no longer current, so its answer is dropped.
  await act(async () => answerLate('late'))
  expect(result.current.answer).toBe('b')
})

/*
 * Tests the media hook and `downloadUrl` against fake Firebase modules. Instead of a database,
 * `onSnapshot` stores its callbacks in `listeners`, and the test plays the server by calling them
 * inside `act`. Fake timers let it skip the delay before the hook listens again.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { downloadUrl, useAttachedMedia } from './media.ts'

interface Listener {
  next: (answer: unknown) => void
  fail: (error: Error) => void
}

/**
 * `vi.mock` factories are moved above the imports, so what they share with the tests has to be
 * hoisted too.
 */
const { listeners, getDownloadURL } = vi.hoisted(() => ({
  listeners: new Map<string, Listener>(),
  getDownloadURL: vi.fn(),
}))

vi.mock('../../services/database.ts', () => ({ db: {}, storage: {} }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => async () => undefined }))
vi.mock('firebase/storage', () => ({ ref: () => '', getDownloadURL }))
vi.mock('firebase/firestore', () => ({
  collection: () => 'media',
  doc: (_: unknown, id: string) => id,
  query: () => 'library',
  orderBy: () => '',
  limit: () => '',
  // The key is what `query` or `doc` returned: 'library' for the list, and the id, such as 'm1',
  // for a single record.
  onSnapshot: (target: string, _: unknown, next: Listener['next'], fail: Listener['fail']) => {
    listeners.set(target, { next, fail })
    return () => listeners.delete(target)
  },
}))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * A missing record. From the cache, this only means that the device doesn't know it.
 */
const none = (fromCache: boolean) => ({ exists: () => false, metadata: { fromCache } })

test('a picture counts as deleted only if the server says so, not if reading failed', () => {
  vi.spyOn(console, 'error').mockReturnValue(undefined)
  const { result } = renderHook(() => useAttachedMedia('w1', ['m1']))
  const state = () => [result.current.isGone('m1'), result.current.isComplete, result.current.isFailing]
  const library = { docs: [], size: 0, docChanges: () => [], metadata: { fromCache: false } }
  act(() => listeners.get('library')?.next(library))
  act(() => listeners.get('m1')?.next(none(true)))
  expect(state()).toEqual([false, false, false])
  act(() => listeners.get('m1')?.fail(new Error('unavailable')))
  expect(state()).toEqual([false, false, true])

  // Without this, the old callbacks would still be found. Now `next` reaches the hook only if it
  // has subscribed again.
  listeners.delete('m1')
  act(() => void vi.advanceTimersByTime(10_000))
  act(() => listeners.get('m1')?.next(none(false)))
  expect(state()).toEqual([true, true, false])
})

test('a failed request for a download URL is repeated', async () => {
  getDownloadURL
    .mockRejectedValueOnce(new Error('storage/object-not-found'))
    .mockResolvedValue('https://file')
  expect([await downloadUrl('a.jpg'), await downloadUrl('a.jpg'), await downloadUrl('a.jpg')]).toEqual([
    null,
    'https://file',
    'https://file',
  ])
  // The failure isn't remembered, but the URL is: the third call is answered without a request.
  expect(getDownloadURL).toHaveBeenCalledTimes(2)
})

/*
 * Feeds snapshots to the live query hook through a mocked `onSnapshot` and checks when an answer
 * is good enough to show. One test concerns a cache that holds too few records, the other a server
 * that answers after the grace time.
 */
import { act, renderHook } from '@testing-library/react'
import { type DocumentData, onSnapshot, type Query } from 'firebase/firestore'
import { expect, test, vi } from 'vitest'
import { type LiveQueryOptions, useLiveQuery } from './useLiveQuery.ts'

vi.mock('firebase/firestore', () => ({ onSnapshot: vi.fn(() => () => {}) }))

const list = (fromCache: boolean, ...ids: string[]) => ({
  docs: ids.map((id) => ({ id, data: () => ({}) })),
  // No changes are reported, yet the items appear, because the hook converts any document that it
  // doesn't know yet.
  docChanges: () => [],
  size: ids.length,
  metadata: { fromCache, hasPendingWrites: false },
})

/** A list, and what the database answers. */
function openList(more: Partial<LiveQueryOptions<string>>) {
  const options = { failure: '[members]', toItem: (_: unknown, id: string) => id, ...more }
  const { result } = renderHook(() => useLiveQuery('w1', () => ({}) as Query<DocumentData>, options))
  const hear = vi.mocked(onSnapshot).mock.lastCall?.[2] as unknown as (snapshot: unknown) => void
  return { result, answer: (...of: Parameters<typeof list>) => act(() => hear(list(...of))) }
}

test('one record that the device happens to hold does not pass for the whole list', () => {
  // With one record and no pending writes, the cached answer is below `least` and is treated like
  // an empty one.
  const { result, answer } = openList({ least: 2 })
  answer(true, 'me')
  expect(result.current).toMatchObject({ items: [], loading: true })
  answer(false, 'me', 'eva')
  expect(result.current).toMatchObject({ items: ['me', 'eva'], loading: false })
})

test('an answer that comes late counts, also where it changes nothing', async () => {
  // Both tests use the key `w1`. The other label makes another name, so the members remembered
  // from the first test are not shown here.
  const { result, answer } = openList({ failure: '[contacts]', graceMs: 10, counts: () => false })
  await vi.waitFor(() => expect(result.current.timedOut).toBe(true))
  // `counts` accepts no snapshot, so this empty one has to get through for another reason: the
  // server has answered at last.
  answer(false)
  expect(result.current).toMatchObject({ items: [], loading: false, timedOut: false })
})

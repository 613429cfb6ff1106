import { act, renderHook } from '@testing-library/react'
import { type DocumentData, onSnapshot, type Query } from 'firebase/firestore'
import { expect, test, vi } from 'vitest'
import { useLiveQuery } from './useLiveQuery.ts'

vi.mock('firebase/firestore', () => ({ onSnapshot: vi.fn(() => () => {}) }))

test('one record that the device happens to hold does not pass for the whole list', () => {
  const options = { failure: '[members]', toItem: (_: unknown, id: string) => id, least: 2 }
  const { result } = renderHook(() => useLiveQuery('w1', () => ({}) as Query<DocumentData>, options))
  const answer = vi.mocked(onSnapshot).mock.calls[0]?.[2] as unknown as (snapshot: unknown) => void
  const list = (fromCache: boolean, ...ids: string[]) => ({
    docs: ids.map((id) => ({ id, data: () => ({}) })),
    docChanges: () => [],
    size: ids.length,
    metadata: { fromCache, hasPendingWrites: false },
  })

  act(() => answer(list(true, 'me')))
  expect(result.current).toMatchObject({ items: [], loading: true })
  act(() => answer(list(false, 'me', 'eva')))
  expect(result.current).toMatchObject({ items: ['me', 'eva'], loading: false })
})

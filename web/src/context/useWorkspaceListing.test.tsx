/*
 * Tests how the listing hook retries when access to a workspace is refused. The fake `onSnapshot`
 * answers at once and only once per subscription, with data for a member and a refusal for anybody
 * else, and notes each path in `listens`. A record added later is therefore seen only after the
 * hook subscribes again.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useWorkspaceListing } from './useWorkspaceListing.ts'

const { records, listens } = vi.hoisted(() => ({ records: new Map<string, object>(), listens: vi.fn() }))
vi.mock('../services/database.ts')
vi.mock('firebase/firestore', () => ({
  doc: (_: unknown, ...path: string[]) => ({ type: 'document', path: path.join('/') }),
  onSnapshot(
    { path }: { path: string },
    _: unknown,
    next: (answer: object) => void,
    fail: (why: Error) => void,
  ) {
    listens(path)
    // This one record decides about every path, so adding it opens the workspace and the
    // membership together.
    const isMember = records.has('workspaces/w1/members/saga')
    const metadata = { fromCache: false, hasPendingWrites: false }
    if (isMember) next({ exists: () => true, data: () => records.get(path), metadata })
    else fail(Object.assign(new Error('Missing or insufficient permissions.'), { code: 'permission-denied' }))
    return () => {}
  },
}))

beforeEach(() => {
  vi.useFakeTimers()
  records.clear()
})

test('a workspace that is listed before the person has access appears by itself', () => {
  const logError = vi.spyOn(console, 'error')
  records.set('workspaces/w1', { name: 'Salong Saga' })
  const { result } = renderHook(() => useWorkspaceListing('saga', ['w1']))
  act(() => vi.advanceTimersByTime(5000))
  // A refusal counts as an answer, so the listing is complete although it has no entries.
  expect(result.current).toMatchObject({ isComplete: true, entries: [] })
  records.set('workspaces/w1/members/saga', { role: 'owner' })
  act(() => vi.advanceTimersByTime(10_000))
  expect(result.current.entries).toMatchObject([{ id: 'w1', name: 'Salong Saga', role: 'owner' }])
  expect(logError).not.toHaveBeenCalled()
})

test('a workspace that stays refused is not asked for again and again', () => {
  const passMinute = () => {
    // One `act` for each second, because React renders, and the hook sets its next retry timer,
    // only when an `act` ends. A single step of a minute would allow just one retry.
    for (let second = 0; second < 60; second++) act(() => vi.advanceTimersByTime(1000))
  }
  renderHook(() => useWorkspaceListing('saga', ['w1']))
  // Five retries, two seconds apart, are used up well within this first minute.
  passMinute()
  listens.mockClear()
  passMinute()
  expect(listens).not.toHaveBeenCalled()
})

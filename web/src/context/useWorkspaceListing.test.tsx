import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useWorkspaceListing } from './useWorkspaceListing.ts'

const records = vi.hoisted(() => new Map<string, object>())
vi.mock('../services/database.ts')
vi.mock('firebase/firestore', () => ({
  doc: (_: unknown, ...path: string[]) => ({ type: 'document', path: path.join('/') }),
  onSnapshot(
    { path }: { path: string },
    _: unknown,
    next: (answer: object) => void,
    fail: (why: Error) => void,
  ) {
    const isMember = records.has('workspaces/w1/members/saga')
    const metadata = { fromCache: false, hasPendingWrites: false }
    if (isMember) next({ exists: () => true, data: () => records.get(path), metadata })
    else fail(Object.assign(new Error('Missing or insufficient permissions.'), { code: 'permission-denied' }))
    return () => {}
  },
}))

test('a workspace that is listed before the person has access appears by itself', () => {
  vi.useFakeTimers()
  const logError = vi.spyOn(console, 'error')
  records.set('workspaces/w1', { name: 'Salong Saga' })
  const { result } = renderHook(() => useWorkspaceListing('saga', ['w1']))
  act(() => vi.advanceTimersByTime(5000))
  expect(result.current).toMatchObject({ isComplete: true, entries: [] })
  records.set('workspaces/w1/members/saga', { role: 'owner' })
  act(() => vi.advanceTimersByTime(10_000))
  expect(result.current.entries).toMatchObject([{ id: 'w1', name: 'Salong Saga', role: 'owner' }])
  expect(logError).not.toHaveBeenCalled()
})

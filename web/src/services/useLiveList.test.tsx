import { act, renderHook } from '@testing-library/react'
import { type DocumentData, onSnapshot, type Query } from 'firebase/firestore'
import { expect, test, vi } from 'vitest'
import { retryRefused } from './refusals.ts'
import { useLiveDocument } from './useLiveDocument.ts'
import { type LiveListOptions, useLiveList } from './useLiveList.ts'

vi.mock('firebase/firestore', () => ({ doc: () => ({}), onSnapshot: vi.fn(() => () => {}) }))
vi.mock('./database.ts')

const list = (fromCache: boolean, ...ids: string[]) => ({
  docs: ids.map((id) => ({ id, data: () => ({}) })),
  docChanges: () => [],
  size: ids.length,
  metadata: { fromCache, hasPendingWrites: false },
})

/** A cached answer to a query that the server has answered before. */
const cachedList = (...ids: string[]) => ({ ...list(true, ...ids), _snapshot: { hasCachedResults: true } })

function openList(more: Partial<LiveListOptions<string>>) {
  const options = { label: '[members]', toItem: (_: unknown, id: string) => id, ...more }
  const { result } = renderHook(() => useLiveList('w1', () => ({}) as Query<DocumentData>, options))
  const onNext = vi.mocked(onSnapshot).mock.lastCall?.[2] as unknown as (snapshot: unknown) => void
  const tell = (snapshot: ReturnType<typeof list>) => act(() => onNext(snapshot))
  return { result, tell, answer: (...of: Parameters<typeof list>) => tell(list(...of)) }
}

test('a single cached record is not shown as the whole list', () => {
  const { result, answer } = openList({ minCached: 2 })
  answer(true, 'me')
  expect(result.current).toMatchObject({ items: [], loading: true })
  answer(false, 'me', 'eva')
  expect(result.current).toMatchObject({ items: ['me', 'eva'], loading: false })
})

test('a late answer ends the time-out, even if it changes no record', async () => {
  const { result, answer } = openList({ label: '[contacts]', graceMs: 10, isRelevant: () => false })
  await vi.waitFor(() => expect(result.current.timedOut).toBe(true))
  answer(false)
  expect(result.current).toMatchObject({ items: [], loading: false, timedOut: false })
})

test('records that other lists have cached count neither as complete nor as empty', async () => {
  const { result, answer } = openList({ label: '[posts]', graceMs: 10 })
  const known = () => [result.current.items.length, result.current.loading, result.current.isKnown]
  await vi.waitFor(() => expect(result.current.timedOut).toBe(true))
  expect(known()).toEqual([0, true, false])
  answer(true, 'a')
  expect(known()).toEqual([1, false, false])
  answer(false, 'a', 'b')
  expect(known()).toEqual([2, false, true])
  answer(true, 'a')
  expect(known()).toEqual([1, false, true])
})

test('an earlier answer of the server is known, but not current', async () => {
  const { result, tell, answer } = openList({ label: '[media]' })
  tell(cachedList('a'))
  answer(true, 'a', 'b')
  expect(result.current).toMatchObject({ items: ['a', 'b'], isKnown: true, isCurrent: false })
  const none = openList({ label: '[ideas]', graceMs: 10 })
  none.tell(cachedList())
  expect(none.result.current.loading).toBe(true)
  await vi.waitFor(() => expect(none.result.current).toMatchObject({ loading: false, isKnown: true }))
})

test('a refused list shows the changed records after a retry', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const toItem = (stored: unknown) => (stored as { name: string }).name
  const { result } = openList({ label: '[tags]', toItem, isRelevant: () => false })
  const tell = (fromCache: boolean, name: string) => {
    const [, , onNext] = vi.mocked(onSnapshot).mock.lastCall as unknown as [0, 0, (answer: unknown) => void]
    act(() => onNext({ ...list(fromCache, 'a'), docs: [{ id: 'a', data: () => ({ name }) }] }))
  }
  tell(false, 'old')
  const fail = vi.mocked(onSnapshot).mock.lastCall?.[3] as unknown as (error: Error) => void
  fail(Object.assign(new Error('Refused'), { code: 'internal' }))
  await vi.waitFor(() => expect(result.current.error).not.toBeNull())
  act(retryRefused)
  tell(true, 'new')
  tell(false, 'new')
  expect(result.current).toMatchObject({ items: ['new'], error: null })
})

test.each([
  ['internal', ['a'], true],
  ['permission-denied', [], false],
])(
  'after an error the shown records stay, unless the person has lost access: %s',
  async (code, items, isKnown) => {
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const listener = () =>
      vi.mocked(onSnapshot).mock.lastCall as unknown as [
        0,
        0,
        (answer: unknown) => void,
        (error: Error) => void,
      ]
    const list = openList({ label: `[replies] ${code}` })
    const [, , , refuseList] = listener()
    const record = renderHook(() =>
      useLiveDocument(`brand/${code}`, { label: '[brand]', toItem: (stored) => stored }),
    )
    const [, , onNext, refuseRecord] = listener()
    list.answer(false, 'a')
    const stored = { voice: 'Warm' }
    const answer = { exists: () => true, data: () => stored, metadata: { fromCache: false } }
    act(() => onNext(answer))
    for (const refuse of [refuseList, refuseRecord]) {
      refuse(Object.assign(new Error('Refused'), { code }))
    }
    await vi.waitFor(() => expect(record.result.current.error).toBeDefined(), 2000)
    expect(list.result.current).toMatchObject({ items, isKnown, isCurrent: false, error: { code } })
    expect([record.result.current.item, record.result.current.isKnown ?? false]).toEqual([
      isKnown ? stored : undefined,
      isKnown,
    ])
  },
)

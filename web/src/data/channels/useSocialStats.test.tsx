/*
 * Runs `useSocialStats` against a fake Firestore in which references and queries are plain
 * strings. Each `onSnapshot` call files its callback in `listeners` under that string, and
 * `sendDocuments` finds a callback by a part of the string and calls it. The keys of the map thus
 * show which listeners are running.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AnalyticsPeriod } from '../../../../shared/channels/analytics.ts'
import { useSocialStats } from './useSocialStats.ts'

/**
 * Hoisted because the `vi.mock` factory below is moved above ordinary declarations.
 */
const listeners = vi.hoisted(() => new Map<string, (answer: unknown) => void>())

vi.mock('../../services/database.ts')
vi.mock('firebase/firestore', () => {
  const path = (_: unknown, ...segments: string[]) => segments.join('/')
  return {
    collection: path,
    doc: path,
    // The joining space marks a query: a document or collection path has none. `sendDocuments`
    // relies on this.
    query: (...parts: string[]) => parts.join(' '),
    where: (...parts: unknown[]) => parts.join(''),
    orderBy: () => '',
    limit: (count: number) => `newest ${count}`,
    onSnapshot: (target: string, _: unknown, onNext: (answer: unknown) => void) => {
      listeners.set(target, onNext)
      // Unsubscribing removes the entry, so the tests can see that a listener has stopped.
      return () => listeners.delete(target)
    },
  }
})

const metadata = { fromCache: false, hasPendingWrites: false }
/**
 * Has the shape of a document both in a list and on its own.
 */
const stored = (id: string, data: unknown) => ({ id, data: () => data, exists: () => true, metadata })

function sendDocuments(part: string, ...documents: ReturnType<typeof stored>[]) {
  // Takes the first match, so the part must fit one listener only. Without a match nothing is
  // delivered.
  const [target = '', deliver] = [...listeners].find(([name]) => name.includes(part)) ?? []
  const docChanges = () => documents.map((doc) => ({ doc }))
  const list = { docs: documents, empty: documents.length === 0, metadata, docChanges }
  // A query gets the whole list, a single document only the first of the given ones.
  act(() => deliver?.(target.includes(' ') ? list : documents[0]))
}

const series = (channelId: string, latestDate: string) =>
  stored(`series-${channelId}`, { kind: 'series', channelId, latestDate, followers: { [latestDate]: 10 } })
const snapshot = (channelId: string, date: string) =>
  stored(`${channelId}_${date}`, { channelId, date, followers: 9 })

beforeEach(() => listeners.clear())

test('new numbers replace the old ones only once all of them are loaded', () => {
  const { result } = renderHook(() => useSocialStats('w1'))
  sendDocuments('kind', series('a', '2026-09-22'), series('b', '2026-09-22'))
  expect(result.current.loading).toBe(true)
  // Both channels have to answer before loading ends.
  for (const id of ['a', 'b']) sendDocuments(`${id}_2026-09-22`, snapshot(id, '2026-09-22'))
  expect(result.current.loading).toBe(false)

  sendDocuments('kind', series('a', '2026-09-23'), series('b', '2026-09-23'))
  // The query for the records and one listener per channel for the 23rd; those for the 22nd are
  // gone.
  expect(listeners.size).toBe(3)
  expect(result.current.loading).toBe(false)
  // Only one of two channels has answered, so even its own new number is held back.
  sendDocuments('a_2026-09-23', snapshot('a', '2026-09-23'))
  expect(result.current.latest.a?.date).toBe('2026-09-22')
  sendDocuments('b_2026-09-23', snapshot('b', '2026-09-23'))
  expect(result.current.latest.a?.date).toBe('2026-09-23')
})

test('a channel without a series has its daily snapshots read, as many as the period needs', () => {
  // Neither channel has a series, but only Pinterest passes the hook's followers check and gets a
  // query.
  const channels = ['pinterest', 'tiktok'].map((platform) => ({ id: platform, platform }))
  // Another workspace id keeps the numbers that the hook's module remembers for "w1" out of this
  // test.
  const { result, rerender } = renderHook(({ days }) => useSocialStats('w2', { channels, days }), {
    initialProps: { days: 30 as AnalyticsPeriod },
  })
  // An empty answer ends the wait for series records, and only then do the daily queries start.
  sendDocuments('kind')
  expect([...listeners.keys()].filter((name) => name.includes('newest'))).toEqual([
    expect.stringMatching(/pinterest .*newest 31$/),
  ])
  sendDocuments('newest 31', snapshot('pinterest', '2026-09-23'), snapshot('pinterest', '2026-09-22'))
  expect(result.current).toMatchObject({
    loading: false,
    latest: { pinterest: { date: '2026-09-23' } },
    series: { pinterest: { followers: { '2026-09-22': 9, '2026-09-23': 9 } } },
  })

  // The new period restarts the query; until it answers, the earlier number stays visible.
  rerender({ days: 365 })
  expect(result.current.latest.pinterest?.date).toBe('2026-09-23')
  // min(365, 90) + 1 = 91.
  expect([...listeners.keys()].some((name) => name.endsWith('newest 91'))).toBe(true)
  // Once a series exists, the daily query is no longer needed and has to stop.
  sendDocuments('kind', series('pinterest', '2026-09-23'))
  expect([...listeners.keys()].some((name) => name.includes('newest'))).toBe(false)
})

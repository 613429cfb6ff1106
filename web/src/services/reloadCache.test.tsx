/*
 * Tests that a listener's answers survive a page reload. Each simulated page loads the modules
 * afresh, while the browser storage stays as it was. A page writes its answers on `pagehide`, and
 * the next one reads them as soon as `reloadCache.ts` is imported, so whatever a test changes in
 * between must come before the next import.
 */
import { type Query, Timestamp } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const LIST = { type: 'query' } as Query
/**
 * The 5 nanoseconds would get lost if the time were stored in milliseconds.
 */
const at = new Timestamp(1_700_000_000, 5)

const list = (fromCache: boolean, ...ids: string[]) => ({
  docs: ids.map((id) => ({ id, data: () => ({ id, at }) })),
  size: ids.length,
  empty: ids.length === 0,
  metadata: { fromCache },
})

beforeEach(() => localStorage.setItem('bm.cacheOwner', 'saga'))
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
  sessionStorage.clear()
})

/** Simulates a new page with one listener. */
async function openPage(name = 'posts') {
  // Otherwise the next page would share the answers that the previous one holds in memory, and
  // would not read the storage again.
  vi.resetModules()
  const { saveCacheOnUnload } = await import('./reloadCache.ts')
  const { subscribeWithGrace } = await import('./subscribeWithGrace.ts')
  saveCacheOnUnload()
  const delivered: [ids: string[], timedOut: boolean][] = []
  let answer = (_: unknown) => {}
  const listen = () =>
    subscribeWithGrace(
      LIST,
      ({ docs }, { timedOut }) => void delivered.push([docs.map((one) => one.data().id), timedOut]),
      undefined,
      {
        name,
        subscribe: (_target, _options, onNext) => {
          answer = onNext as typeof answer
          return () => {}
        },
      },
    )
  return { delivered: delivered, stop: listen(), listen, answer: (value: unknown) => answer(value) }
}

/**
 * The handlers of earlier pages are still registered and run too. The newest page registered last,
 * so it writes last.
 */
const leavePage = () => window.dispatchEvent(new Event('pagehide'))

test('after a reload, a list shows its earlier records until the server answers', async () => {
  const first = await openPage()
  first.answer(list(false, 'a', 'b'))
  leavePage()
  expect((await openPage()).delivered).toEqual([[['a', 'b'], false]])
  // The second page is left before the server has answered it. Its restored records must be stored
  // once more for the third page.
  leavePage()
  const third = await openPage()
  // Firestore's cache has only the record that another list has loaded. This incomplete answer must not be shown.
  third.answer(list(true, 'b'))
  third.answer(list(false))
  expect(third.delivered).toEqual([
    [['a', 'b'], false],
    [[], false],
  ])
  third.stop()
  third.listen()
  expect(third.delivered).toHaveLength(2)
})

test('timestamps are restored', async () => {
  const { answer } = await openPage()
  answer(list(false, 'a'))
  leavePage()
  vi.resetModules()
  const { takeCachedAnswer } = await import('./reloadCache.ts')
  const kept = takeCachedAnswer('posts') as unknown as ReturnType<typeof list>
  expect(kept.docs[0]?.data().at.isEqual(at)).toBe(true)
})

test.each([
  ['somebody else signs in', () => localStorage.setItem('bm.cacheOwner', 'ida')],
  ['much time has passed', () => vi.setSystemTime(Date.now() + 3_600_000)],
  ['the list was closed before', () => {}],
])('nothing is restored when %s', async (reason, happen) => {
  const { answer, stop } = await openPage()
  answer(list(false, 'a'))
  // Must happen before `pagehide`, which decides what is stored. Owner and age are compared only
  // when reading, so the other cases change them afterwards.
  if (reason === 'the list was closed before') stop()
  leavePage()
  happen()
  expect((await openPage()).delivered).toEqual([])
})

test('nothing is stored after signing out', async () => {
  const { answer } = await openPage()
  answer(list(false, 'a'))
  localStorage.removeItem('bm.cacheOwner')
  leavePage()
  expect(sessionStorage.length).toBe(0)
})

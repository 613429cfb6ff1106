/*
 * Checks what a list shows between a page reload and the first answer of the database. `leave`
 * makes `keptAnswers.ts` write the latest answers to the session storage, and the next `open`
 * reads them back. A test therefore has to answer first, then leave, then open again.
 */
import { type Query, Timestamp } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const LIST = { type: 'query' } as Query
/**
 * The 5 nanoseconds would be lost if the time were stored in milliseconds.
 */
const at = new Timestamp(1_700_000_000, 5)

const list = (fromCache: boolean, ...ids: string[]) => ({
  docs: ids.map((id) => ({ id, data: () => ({ id, at }) })),
  size: ids.length,
  empty: ids.length === 0,
  metadata: { fromCache },
})

// Without a cache owner, nothing is stored when the page is left.
beforeEach(() => localStorage.setItem('bm.cacheOwner', 'saga'))
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
  sessionStorage.clear()
})

/** Simulates a new page with one listener. `answer` sends a snapshot of its database. */
async function open(name = 'posts') {
  // `keptAnswers.ts` reads the session storage once, while it loads, so each simulated page needs
  // a fresh copy.
  vi.resetModules()
  const { keepAnswersOverReload } = await import('./keptAnswers.ts')
  const { subscribeWithGrace } = await import('./subscribeWithGrace.ts')
  keepAnswersOverReload()
  const heard: [ids: string[], timedOut: boolean][] = []
  let answer = (_: unknown) => {}
  const listen = () =>
    subscribeWithGrace(
      LIST,
      ({ docs }, { timedOut }) => void heard.push([docs.map((one) => one.data().id), timedOut]),
      undefined,
      {
        name,
        subscribe: (_target, _options, onNext) => {
          answer = onNext as typeof answer
          return () => {}
        },
      },
    )
  return { heard, stop: listen(), listen, answer: (value: unknown) => answer(value) }
}

/**
 * The `pagehide` listeners of earlier simulated pages still run too. The newest page registered
 * last, so its answers overwrite theirs.
 */
const leave = () => window.dispatchEvent(new Event('pagehide'))

test('after a reload, a list shows its earlier records until the server answers', async () => {
  const first = await open()
  first.answer(list(false, 'a', 'b'))
  leave()
  // Delivered before the database has answered.
  expect((await open()).heard).toEqual([[['a', 'b'], false]])
  leave()
  const third = await open()
  // Without a stored copy of the list, the cache only has records that another list has loaded.
  third.answer(list(true, 'b'))
  third.answer(list(false))
  expect(third.heard).toEqual([
    [['a', 'b'], false],
    [[], false],
  ])
  // A stored answer is handed out once, so a second listener hears nothing until the database
  // answers.
  third.stop()
  third.listen()
  expect(third.heard).toHaveLength(2)
})

test('timestamps are restored', async () => {
  const { answer } = await open()
  answer(list(false, 'a'))
  leave()
  vi.resetModules()
  const { takeAnswer } = await import('./keptAnswers.ts')
  const kept = takeAnswer('posts') as unknown as ReturnType<typeof list>
  expect(kept.docs[0]?.data().at.isEqual(at)).toBe(true)
})

test.each([
  ['somebody else signs in', () => localStorage.setItem('bm.cacheOwner', 'ida')],
  ['much time has passed', () => vi.setSystemTime(Date.now() + 3_600_000)],
  ['the list was closed before', () => {}],
])('nothing is restored when %s', async (reason, happen) => {
  const { answer, stop } = await open()
  answer(list(false, 'a'))
  if (reason === 'the list was closed before') stop()
  leave()
  // Happens between storing and reading: the owner `ida` no longer matches `saga`, and an hour
  // exceeds the five-minute limit.
  happen()
  expect((await open()).heard).toEqual([])
})

test('nothing is stored after signing out', async () => {
  const { answer } = await open()
  answer(list(false, 'a'))
  localStorage.removeItem('bm.cacheOwner')
  leave()
  expect(sessionStorage.length).toBe(0)
})

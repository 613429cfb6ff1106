/*
 * Plays the part of the database for the list and document hooks: `onSnapshot` is a mock, and the
 * tests call the callbacks that it was given. They check when a hook says that it is loading, what
 * it shows from the cache and what stays after an error. The list hook remembers lists outside its
 * components, so each test uses keys of its own; otherwise the items of one test would show up in
 * another.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { type DocumentData, onSnapshot, type Query } from 'firebase/firestore'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useLiveDocument } from './useLiveDocument.ts'
import { useLiveList } from './useLiveList.ts'

vi.mock('firebase/firestore', () => ({
  doc: () => ({ type: 'document' }),
  onSnapshot: vi.fn(() => () => {}),
}))
vi.mock('./database.ts')

const GRACE_MS = 4000

beforeEach(() => {
  // The clock must be replaced before a hook starts its listener, or the timers of that listener
  // would run in real time.
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => void vi.useRealTimers())

/** Passes a snapshot or an error to the listener that was started last. */
function getListener() {
  // Reads the latest call only, so this must run after the hook is rendered and before another
  // listener starts. The callbacks that it returns stay tied to that listener.
  const [, , onNext, onError] = vi.mocked(onSnapshot).mock.lastCall as unknown as [
    target: unknown,
    options: unknown,
    onNext: (snapshot: unknown) => void,
    onError: (error: Error) => void,
  ]
  return {
    refuse: (error: Error) => act(() => onError(error)),
    answer(fromCache: boolean, ...ids: string[]) {
      const docs = ids.map((id) => ({ id, data: () => ({}) }))
      // Reports every document as changed, so the list hook converts each of them again instead of
      // reusing its items.
      const docChanges = () => docs.map((doc) => ({ doc }))
      act(() => onNext({ docs, docChanges, empty: ids.length === 0, metadata: { fromCache } }))
    },
    answerDocument(stored: object | undefined, fromCache = false) {
      act(() => onNext({ exists: () => stored !== undefined, data: () => stored, metadata: { fromCache } }))
    },
  }
}

const renderList = (key: string) =>
  renderHook(
    (props) =>
      useLiveList(props.key, () => ({ type: 'query' }) as Query<DocumentData>, {
        label: '[tags]',
        // Each item is simply its document's id, so the expected lists can be written as ids.
        toItem: (_, id) => id,
      }),
    { initialProps: { key } },
  )

test('a list loads until there is an answer, however long the server takes', () => {
  const { result } = renderList('slow')
  const { answer } = getListener()
  const loading = { items: [], loading: true, error: null }
  expect(result.current).toEqual(loading)
  // The cache has nothing, which does not prove that the server has nothing. Even when the waiting
  // time is over, the list may not claim to be empty.
  answer(true)
  act(() => vi.advanceTimersByTime(GRACE_MS))
  expect(result.current).toEqual(loading)
  answer(false)
  expect(result.current).toEqual({ items: [], loading: false, error: null })
})

test('cached items are shown at once, but the list is loading until the server answers', () => {
  const { result } = renderList('cached')
  const { answer } = getListener()
  answer(true, 'a')
  expect(result.current).toEqual({ items: ['a'], loading: true, error: null })
  answer(false, 'a', 'b')
  expect(result.current).toEqual({ items: ['a', 'b'], loading: false, error: null })

  // By now, the cache is known to have all of them, and changes that were made here.
  cleanup()
  // The remembered list for this key has `loading: false`, so the new listener starts as if the
  // server had answered. That is why three items from the cache count as complete here, while one
  // did not above.
  const { result: reopened } = renderList('cached')
  getListener().answer(true, 'a', 'b', 'c')
  expect(reopened.current).toEqual({ items: ['a', 'b', 'c'], loading: false, error: null })
})

test('a list that is opened again shows its last items at once, but never that there are none', () => {
  // Opens the list, lets the server answer and closes it, then returns what a second opening shows
  // before any answer has come.
  const reopen = (...ids: string[]) => {
    cleanup()
    renderList('reopened')
    getListener().answer(false, ...ids)
    cleanup()
    return renderList('reopened').result.current
  }
  expect(reopen('a')).toEqual({ items: ['a'], loading: false, error: null })
  // An empty answer removes the list from the remembered ones, so the hook falls back to loading.
  // The `a` from the first round must not come back either.
  expect(reopen()).toEqual({ items: [], loading: true, error: null })
})

test('a refused list has an error, until another list is shown', () => {
  const { result, rerender } = renderList('refused')
  const error = new Error('Refused')
  getListener().refuse(error)
  expect(result.current).toEqual({ items: [], loading: false, error })
  // The error was delivered for the key `refused`, so it doesn't carry over to another key. With
  // the empty key nothing is asked for, and so nothing is loading.
  rerender({ key: 'other' })
  expect(result.current).toEqual({ items: [], loading: true, error: null })
  rerender({ key: '' })
  expect(result.current).toEqual({ items: [], loading: false, error: null })
})

test('a document loads until there is an answer, and stays after an error', () => {
  const render = (path: string) =>
    renderHook(() => useLiveDocument(path, { label: '[brand]', toItem: (stored) => stored ?? 'none' })).result
  const refused = render('brand/refused')
  const error = new Error('Refused')
  getListener().refuse(error)
  // Nothing was loaded before the refusal, so the error is all there is to show.
  expect(refused.current).toEqual({ loading: false, error })

  const stored = render('brand/stored')
  const { answerDocument, refuse } = getListener()
  // A missing document in the cache is ignored when the time runs out, since the server may have
  // it. The same answer from the server is final, and `toItem` turns `undefined` into `none`.
  answerDocument(undefined, true)
  act(() => vi.advanceTimersByTime(GRACE_MS))
  expect(stored.current).toEqual({ loading: true, error: null })
  answerDocument(undefined)
  expect(stored.current).toEqual({ item: 'none', loading: false, error: null })
  answerDocument({ voice: 'Warm' })
  refuse(error)
  // Once a document is loaded, an error is logged but not delivered, so the hook returns the item
  // with no error.
  expect(stored.current).toEqual({ item: { voice: 'Warm' }, loading: false, error: null })
})

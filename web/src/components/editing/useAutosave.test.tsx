/*
 * Runs `useAutosave` against a real `EditStore` under fake timers, with a mocked `write` in place
 * of the server. Each test types by rendering a new edit, moves the clock, and compares the texts
 * that reached `write`, in order. A text that appears twice therefore means a second attempt, and
 * a missing one means that nothing was sent.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { EditStore } from './EditStore.ts'
import type { EditRules } from './editRules.ts'
import { useAutosave } from './useAutosave.ts'

const letter = (text: string) => ({ text })
type Letter = ReturnType<typeof letter>

const rules: EditRules<Letter> = {
  empty: letter(''),
  hasContent: () => true,
  // The member's own edit wins each merge, so the text that reaches `write` is exactly what was
  // typed.
  merge: (_before, mine) => mine,
  commonGround: (before) => before,
  isContested: () => false,
}

const write = vi.fn(async (_write: { edit: Letter }): Promise<unknown> => null)
const texts = () => write.mock.calls.map(([{ edit }]) => edit.text)

function openEditor() {
  const [kept, onRefused] = [async () => {}, () => {}]
  const store = new EditStore<Letter>({
    id: 'p1',
    edit: rules.empty,
    rules,
    newId: () => '',
    write,
    kept,
    onRefused,
  })
  const { result, rerender, unmount } = renderHook(
    ({ edit }: { edit: Letter }) =>
      useAutosave({
        store,
        edit,
        latest: { current: edit },
        maySave: true,
        isSaving: false,
        save: () => store.save(edit),
        onSaved: () => {},
      }),
    { initialProps: { edit: rules.empty } },
  )
  return { store, result, type: (text: string) => rerender({ edit: letter(text) }), unmount }
}

/**
 * Each call is an `act` of its own, so React applies state changes and runs effects before the
 * clock moves on. The async variant also lets promises settle between timers.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

beforeEach(() => void vi.useFakeTimers())

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  // `write` is shared by the tests, so its recorded calls must not carry over into the next one.
  write.mockReset()
})

test('what is typed is saved a moment after the last change, and at once when its writer leaves', async () => {
  const { type, unmount } = openEditor()
  for (const text of ['H', 'He', 'Hej']) {
    type(text)
    await pass(1000)
  }
  // Each change restarts the 1500 ms. After 3000 ms in all, the last change is only 1000 ms old,
  // so 500 ms are still to go.
  expect(texts()).toEqual([])
  await pass(500)
  expect(texts()).toEqual(['Hej'])
  type('Hej då')
  unmount()
  // The cleanup of the hook saves from a microtask, which has not run yet when `unmount` returns.
  await pass(0)
  expect(texts()).toEqual(['Hej', 'Hej då'])
})

test('a device that could not write tries again by itself; what is refused waits for a change', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { type } = openEditor()
  write.mockRejectedValueOnce(Object.assign(new Error('lost'), { code: 'unavailable' }))
  type('Hej')
  // The first save fails at 1500 ms, `tried` is cleared 3000 ms later, and the timer that this
  // starts needs another 1500 ms. One long pass would not let React render in between and start
  // that timer.
  for (const ms of [1500, 3000, 1500]) await pass(ms)
  expect(texts()).toEqual(['Hej', 'Hej'])
  write.mockRejectedValueOnce(new Error('no'))
  type('Hej då')
  for (const ms of [1500, 3000, 1500]) await pass(ms)
  expect(texts()).toEqual(['Hej', 'Hej', 'Hej då'])
})

test('flushing waits for a save on its way, fails as its save does, and writes nothing twice', async () => {
  const { type, result, store } = openEditor()
  type('Hej')
  write.mockRejectedValueOnce(new Error('no'))
  await expect(result.current.flush()).rejects.toThrow('no')
  // This save is still running when `flush` begins. `flush` waits for it, finds no news left, and
  // writes nothing, so the two texts are the refused try and this save.
  void store.save(letter('Hej'))
  await result.current.flush()
  expect(texts()).toEqual(['Hej', 'Hej'])
})

test('without a connection flushing ends once the device has the words', async () => {
  const { type, result, store } = openEditor()
  write.mockReturnValueOnce(new Promise(() => {}))
  vi.stubGlobal('navigator', { onLine: false })
  type('Hej')
  const flushed = result.current.flush()
  // 700 ms is less than the autosave delay, so the only save here is the one from `flush`, whose
  // write never settles.
  await pass(700)
  await flushed
  expect(store.isSaving).toBe(false)
})

test('what a button saves while its time comes is not saved once more', async () => {
  const { type, result } = openEditor()
  type('Hej')
  await pass(1400)
  let arrive = (_: unknown) => {}
  write.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
  const flushed = result.current.flush()
  // The autosave timer fires at 1500 ms, while the write of `flush` is pending. It waits for the
  // store to be idle and then finds nothing new.
  await pass(200)
  arrive(null)
  await flushed
  await pass(2000)
  expect(texts()).toEqual(['Hej'])
})

test('nothing is written after the record is deleted', async () => {
  const { type, result, store, unmount } = openEditor()
  type('Hej')
  store.isClosed = true
  await result.current.flush()
  // Longer than the autosave delay, so the timer, `flush` and the save on leaving each get their
  // chance to write.
  await pass(2000)
  unmount()
  await pass(0)
  expect(texts()).toEqual([])
})

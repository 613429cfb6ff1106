/*
 * Renders `useLiveEdit` with the record feed and the write replaced by test functions, and checks
 * what becomes of typed words. `openEditor` catches the callback given to `watch`, so `store`
 * stands for a version coming in, `type` for the person writing, and `write` records what goes
 * out. Editors opened one after the other share localStorage, and that is how words get from an
 * unmounted editor to the next.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { combineFields, keepMine, takeArrived } from '../../../../shared/merging.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import type { EditRules } from './editRules.ts'
import { dropSaved } from './keptEdits.ts'
import { useLiveEdit } from './useLiveEdit.ts'

vi.mock('../../services/database.ts', () => ({ writesKept: async () => {} }))

const letter = (text: string, name = '') => ({ name, text })
type Letter = ReturnType<typeof letter>

/**
 * A letter counts as written by its text alone: one with just a name has no content, so it is not
 * kept as unsaved.
 */
const rules: EditRules<Letter> = {
  empty: letter(''),
  hasContent: ({ text }) => text !== '',
  merge: (before, mine, theirs) => combineFields(before, mine, theirs, keepMine),
  commonGround: (before, sent, stored) => combineFields(before, sent, stored, takeArrived),
  // With 'Hej' before, 'Sagas ord' here and 'Bos ord' stored, both sides have changed the text, so
  // it is contested. If only the name has changed in the stored one, it is not.
  isContested: (before, mine, theirs) =>
    ![before.text, theirs.text].includes(mine.text) && before.text !== theirs.text,
}

afterEach(() => localStorage.clear())

/** An editor whose record changes when the test says so. */
function openEditor() {
  // Does nothing until the hook's effect has called `watch`, which happens on mount because there
  // is an id.
  let hear = (_stored: Letter | null, _flags: WatchFlags) => {}
  const write = vi.fn(async (_written: { before: Letter; edit: Letter }) => {})
  const { result, unmount } = renderHook(
    () =>
      useLiveEdit<Letter, Letter>({
        wsId: 'w1',
        uid: 'saga',
        id: 'p1',
        arrival: 'a1',
        opened: null,
        beginning: rules.empty,
        rules,
        editOf: (stored) => stored,
        isDraft: () => true,
        watch: (_id, onData) => {
          hear = onData
          return () => {}
        },
        newId: () => 'p2',
        // The device copy goes only after the spy has settled, since `useLiveEdit` expects nothing
        // of the record to be needed there once `write` is done.
        write: async (written) => {
          await write(written)
          dropSaved('saga', written.id, written.edit)
        },
        notFound: 'Not found.',
        onTake: () => {},
        onBeginAgain: () => {},
      }),
    { wrapper: LocaleProvider },
  )
  // Null from the cache means that the record can't be reached; null from the server means that it
  // is gone. As `isPending` is false, an open editor takes over each version.
  const store = (stored: Letter | null, fromCache = false) => hear(stored, { fromCache, isPending: false })
  const type = (text: string) => act(() => result.current.setEdit((held) => ({ ...held, text })))
  return { result, unmount, write, store, type }
}

test('what others save comes beside what is typed, and no save writes over it, be it ever so quick', async () => {
  const { result, write, store, type } = openEditor()
  expect(result.current.isOpen).toBe(false)
  act(() => store(letter('Hej')))
  type('Hej då')
  // One `act` around both, so that the save starts before React draws the name. It works because
  // `latest` is updated at once, whereas `result.current.edit` would still lack 'Juni'.
  await act(async () => {
    store(letter('Hej', 'Juni'))
    // Nothing has been drawn since.
    await result.current.store.save(result.current.latest.current)
  })
  const [before, edit] = [letter('Hej', 'Juni'), letter('Hej då', 'Juni')]
  expect(write.mock.calls).toMatchObject([[{ before, edit }]])
  expect(result.current.edit).toEqual(edit)
})

test('typed words come back after the page has gone, until the server has them', async () => {
  const first = openEditor()
  act(() => first.store(letter('Hej')))
  first.type('Hej då')
  // Unmounting writes the words to the device at once, without waiting for the usual delay.
  first.unmount()
  const { result, store } = openEditor()
  act(() => store(letter('Hej', 'Juni')))
  expect(result.current).toMatchObject({ edit: letter('Hej då', 'Juni'), wasLeftBehind: true })
  await act(() => result.current.store.save(result.current.latest.current))
  expect(unsavedNames('saga')).toEqual([])
})

test('words that are not drawn yet are kept when the page goes', () => {
  const { result, store } = openEditor()
  act(() => store(letter('Hej')))
  // Outside `act`, React leaves the change undrawn for the moment, as in a browser. The handler
  // for the hidden page then has to draw it before it keeps the words.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false)
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  result.current.setEdit((held) => ({ ...held, text: 'Hej då' }))
  document.dispatchEvent(new Event('visibilitychange'))
  expect(readUnsaved('saga', 'p1')).toMatchObject({ edit: letter('Hej då') })
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('a record that is deleted meanwhile keeps its words here, and gets nothing written', async () => {
  const { result, store, type } = openEditor()
  act(() => store(null, true))
  expect(result.current.missing).toMatch(/reach/)
  act(() => store(letter('Hej')))
  type('Hej då')
  await act(async () => {
    store(null)
    // `follow` puts off its check for a deleted record with a timeout of its own. This later one
    // lets that check run first.
    await new Promise((resolve) => setTimeout(resolve))
  })
  expect(result.current).toMatchObject({ isGone: true, edit: letter('Hej då'), store: { isClosed: true } })
})

test('words that came back, and that others have changed since, wait for a decision, also when they are typed anew', async () => {
  const first = openEditor()
  act(() => first.store(letter('Hej')))
  first.type('Sagas ord')
  first.unmount()
  const { result, store, type } = openEditor()
  act(() => store(letter('Bos ord')))
  expect(result.current.isContested).toBe(true)
  // Empty text counts as nothing unsaved, so the conflict is hidden for a moment. It isn't
  // forgotten, because the empty text still differs from the stored 'Bos ord'.
  type('')
  type('Nytt')
  expect(result.current.isContested).toBe(true)
  act(() => result.current.insist())
  expect(result.current).toMatchObject({ isContested: false, edit: letter('Nytt') })
})

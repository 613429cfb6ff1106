/*
 * Drives an `EditStore` through saves whose writes succeed, fail, or have to wait for a
 * connection. `newStore` replaces the server with promises that each test settles by hand, so a
 * test decides what happens while a write is on its way. What is checked is which writes create
 * and which update, under which id, and what the store then takes for sent and stored.
 */
import { describe, expect, test, vi } from 'vitest'
import { combineFields, keepMine, takeArrived } from '../../../../shared/merging.ts'
import { wait } from '../../utils/wait.ts'
import { EditStore, type EditWrite } from './EditStore.ts'
import type { EditRules } from './editRules.ts'

const letter = (text: string, name = '') => ({ name, blocks: text ? [{ text }] : [] })
type Letter = ReturnType<typeof letter>

const rules: EditRules<Letter> = {
  empty: letter(''),
  hasContent: () => true,
  merge: (before, mine, theirs) => combineFields(before, mine, theirs, keepMine),
  commonGround: (before, sent, stored) => combineFields(before, sent, stored, takeArrived),
  isContested: () => false,
}

/** A store for a new record, whose writes end when the test says so. */
function newStore(kept = async () => {}, onRefused = (_id: string, _words: Letter) => {}) {
  // Ids count up from `p1`, so an id also tells how many the store has asked for.
  let count = 0
  const ends: { resolve: () => void; reject: (error: Error) => void }[] = []
  const write = vi.fn(
    (_write: EditWrite<Letter, never>) =>
      new Promise<void>((resolve, reject) => ends.push({ resolve, reject })),
  )
  const newId = () => `p${++count}`
  const store = new EditStore({ id: null, edit: rules.empty, rules, newId, write, kept, onRefused })
  // A write begins only when its turn has come, so its promise may not exist yet when the test
  // asks for it. The index follows the order of the writes.
  const end = async (index: number) => {
    await vi.waitFor(() => expect(ends[index]).toBeDefined())
    return ends[index] as (typeof ends)[number]
  }
  const written = () => write.mock.calls.map(([{ id, create }]) => `${create ? 'create' : 'update'} ${id}`)
  return { store, end, written }
}

test('a record that is saved twice at once becomes one document', async () => {
  const { store, end, written } = newStore()
  const saves = [store.save(letter('Hej')), store.save(letter('Hej då'))]
  ;(await end(0)).resolve()
  ;(await end(1)).resolve()
  expect(await Promise.all(saves)).toMatchObject([{ id: 'p1' }, { id: 'p1' }])
  expect(written()).toEqual(['create p1', 'update p1'])
  // The comparison is with the last edit sent. Going back to the first one is a change again.
  expect([store.hasNews(letter('Hej då')), store.hasNews(letter('Hej'))]).toEqual([false, true])
})

describe('when the first write', () => {
  test('fails, the next one begins a document of its own', async () => {
    const { store, end, written } = newStore()
    const first = store.save(letter('Hej'))
    // Queued before the first write has failed. The failure clears the id, so this save asks for
    // another and creates `p2` instead of updating a document that was never made.
    const second = store.save(letter('Hej'))
    ;(await end(0)).reject(new Error('no'))
    await expect(first).rejects.toThrow('no')
    ;(await end(1)).resolve()
    expect(await second).toMatchObject({ id: 'p2' })
    expect(written()).toEqual(['create p1', 'create p2'])

    const third = store.save(letter('Hej då'))
    ;(await end(2)).reject(new Error('no'))
    await expect(third).rejects.toThrow('no')
    // A failed update sets what was sent back to 'Hej', so the new words still count as unsaved.
    expect(store.hasNews(letter('Hej då'))).toBe(true)
  })

  test('waits for a connection, the next one changes the same document', async () => {
    const { store, end, written } = newStore()
    vi.stubGlobal('navigator', { onLine: false })
    const first = store.save(letter('Hej'))
    // The promise of the first write is never settled in this test. The save resolves all the
    // same, because a write that waits on the device is enough for it.
    expect(await first).toMatchObject({ id: 'p1', isQueued: true })
    void store.save(letter('Hej då'))
    await end(1)
    vi.unstubAllGlobals()
    expect(written()).toEqual(['create p1', 'update p1'])
  })

  test('is refused after it had to wait, the latest words are handed back, and can be saved anew', async () => {
    const refused = vi.fn()
    const { store, end, written } = newStore(undefined, refused)
    vi.stubGlobal('navigator', { onLine: false })
    // `landed` settles with the write itself, later than the save, which has already resolved as
    // queued.
    const { landed } = await store.save(letter('Hej'))
    await store.save(letter('Hej då'))
    vi.unstubAllGlobals()
    ;(await end(0)).reject(new Error('no'))
    await expect(landed).rejects.toThrow('no')
    // Only the write of 'Hej' was refused, but the callback gets 'Hej då', the last edit that was
    // sent.
    expect(refused.mock.calls).toEqual([['p1', letter('Hej då')]])
    store.beginAgain()
    expect(store.hasNews(letter('Hej då'))).toBe(true)
    void store.save(letter('Hej då'))
    await end(2)
    // `beginAgain` forgets that the record exists but not its id, so the third write creates `p1`
    // once more.
    expect(written()).toEqual(['create p1', 'update p1', 'create p1'])
  })
})

test('without a connection a record counts as stored only once the device has it', async () => {
  let keep = () => {}
  const { store } = newStore(() => new Promise((resolve) => (keep = resolve)))
  vi.stubGlobal('navigator', { onLine: false })
  const save = store.save(letter('Hej'))
  // Leaves the store time to notice that the write has to wait. After that only `keep` holds the
  // save back.
  await wait(700)
  vi.unstubAllGlobals()
  expect(store.stored).toEqual(letter(''))
  keep()
  expect(await save).toMatchObject({ isQueued: true })
  expect(store.stored).toEqual(letter('Hej'))
})

test('what others have saved meanwhile is no news of the person who writes', async () => {
  const { store, end } = newStore()
  const first = store.save(letter('Hej'))
  ;(await end(0)).resolve()
  await first
  const second = store.save(letter('Hej då'))
  // The save above already counts as running, so this changes what is stored but not what was
  // sent.
  store.take(letter('Hej', 'Juni'))
  const landed = await end(1)
  // Once a save has arrived, going back behind it is a change.
  expect(store.take(letter('Hej då', 'Juni')).blocks).toEqual(letter('Hej då').blocks)
  landed.resolve()
  await second
  // The merge after the write has added 'Juni' to what counts as sent. An edit without the name
  // would therefore remove it, and is news.
  expect(store.hasNews(letter('Hej då', 'Juni'))).toBe(false)
  expect(store.hasNews(letter('Hej då'))).toBe(true)
})

// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mergeFields, pickLocal } from '../../../../shared/merging.ts'
import { unsavedNames } from '../../services/unsaved.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import type { AutosavedRecords } from './autosavedRecords.ts'
import { createAutosaver } from './createAutosaver.ts'

interface Letter {
  text: string
  name: string
}
type StoredLetter = Letter & { updatedAt: Date | null; isSent?: boolean }

const EMPTY: Letter = { text: '', name: '' }

/**
 * A server with one letter, and the database library of one browser: writes show in its snapshots at once, and are sent
 * in their order.
 */
function createLetter(first: Partial<StoredLetter> | null) {
  // Null means that the server has no such letter. The early date makes any later change count as
  // newer.
  let onServer: StoredLetter | null = first && { ...EMPTY, updatedAt: new Date(1), ...first }
  let queue: Partial<StoredLetter>[] = []
  const listeners = new Set<(letter: StoredLetter | null, flags: WatchFlags) => void>()
  // Unanswered writes lie on top of the server's letter, the latest last. A letter that exists
  // only in the queue has no `updatedAt` yet.
  const view = (): StoredLetter | null =>
    queue.length > 0 ? Object.assign({ ...EMPTY, updatedAt: null }, onServer, ...queue) : onServer
  const report = () => {
    for (const listener of listeners)
      listener(view(), { fromCache: false, hasPendingWrites: queue.length > 0 })
  }
  const server = {
    delayMs: 100,
    refusal: null as Error | null,
    read: () => onServer,
    change(changes: Partial<StoredLetter> | null) {
      // Null deletes the letter. Otherwise fields that aren't named keep their value, and a
      // missing letter is created from `EMPTY`.
      onServer = changes && { ...EMPTY, ...onServer, ...changes, updatedAt: new Date() }
      report()
    },
  }
  const records: AutosavedRecords<StoredLetter, Letter> = {
    kind: 'post',
    empty: EMPTY,
    createReader:
      () =>
      ({ text, name }) => ({ text, name }),
    merge: (base, local, remote) => mergeFields(base, local, remote, pickLocal),
    normalize: ({ text, name }) => ({ text: text.trim(), name }),
    canEdit: ({ isSent }) => !isSent,
    savesItself: () => true,
    toText: ({ text }) => text,
    notFoundText: 'error.refused',
    // Reports before it returns, so `onData` is called while the caller doesn't have the stop
    // function yet.
    watch(_wsId, _id, onData) {
      listeners.add(onData)
      report()
      return () => listeners.delete(onData)
    },
    async save(_address, edit, stored) {
      // Only fields that differ from `stored` are written, so a colleague's new name survives a
      // save of the text. If `stored` is null, all fields are written.
      const changed = Object.entries(edit).filter(
        ([field, value]) => stored?.[field as keyof Letter] !== value,
      )
      const write = Object.fromEntries(changed)
      queue.push(write)
      report()
      await new Promise((resolve) => setTimeout(resolve, server.delayMs))
      // The write leaves the queue before the outcome is known, so a refused one disappears from
      // the snapshots too.
      queue = queue.filter((one) => one !== write)
      // An update of a deleted letter fails, but a save with `stored` null creates it.
      const refusal = server.refusal ?? (stored && !onServer && new Error('There is nothing to update.'))
      if (refusal) {
        // The delay lets the caller handle the refusal before it gets the snapshot without the
        // write.
        setTimeout(report)
        throw refusal
      }
      server.change(write)
    },
  }
  return { server, records }
}

async function open({ records }: ReturnType<typeof createLetter>, initial?: Letter) {
  const letter = createAutosaver({ records, wsId: 'w1', uid: 'saga', id: 'l1', initial, canEdit: true })
  const close = letter.open()
  await letter.loaded
  const type = (text: string) => letter.setEdit((edit) => ({ ...edit, text }))
  return { letter, close, type, shown: () => letter.store.get().edit.text }
}

/** Nothing of the page runs any more. */
function crash() {
  // The time is read first, since clearing the fake timers can reset the clock, and a copy's age
  // depends on time moving forwards.
  const now = Date.now()
  vi.clearAllTimers()
  vi.setSystemTime(now + 1)
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  // The tests use the same user and letter, so a copy left here would turn up in the next test.
  localStorage.clear()
})

test('saves after a pause, keeps what is typed meanwhile, and then forgets the copy on the device', async () => {
  const post = createLetter({ text: 'Hej' })
  const { letter, type, shown } = await open(post)
  type('Hej ')
  await vi.advanceTimersByTimeAsync(1400)
  type('Hej på ')
  await vi.advanceTimersByTimeAsync(1400)
  // Typing restarts the pause of 1500 ms. After key presses at 0 and 1400 ms, the save is due at
  // 2900 ms, and it is now 2800 ms.
  expect(post.server.read()?.text).toBe('Hej')
  await vi.advanceTimersByTimeAsync(150)
  // It is 2950 ms: the save of 'Hej på ' is running and will be answered at 3000 ms. Its answer
  // must not replace these newer words.
  type('Hej på er')
  await vi.advanceTimersByTimeAsync(100)
  expect([post.server.read()?.text, shown()]).toEqual(['Hej på', 'Hej på er'])
  await vi.advanceTimersByTimeAsync(2000)
  expect([post.server.read()?.text, shown()]).toEqual(['Hej på er', 'Hej på er'])
  expect(letter.store.get()).toMatchObject({ saveState: 'saved', hasChanges: false })
  expect(unsavedNames('saga')).toEqual([])
})

test('a word that is deleted while it is being saved stays deleted, also after a reload', async () => {
  for (const isReloaded of [false, true]) {
    const post = createLetter({ text: 'Hej' })
    const { letter, type, shown } = await open(post)
    type('Hej du')
    void letter.flush()
    // This equals the stored text again, but 'Hej du' is already on its way. If the edit were
    // compared only with the stored text, 'Hej du' would stay on the server.
    type('Hej')
    if (isReloaded) {
      // The first save has been answered after 100 ms and the next still waits for its pause, so
      // the server has 'Hej du' and the second editor needs the kept copy.
      await vi.advanceTimersByTimeAsync(500)
      const next = await open(post)
      expect(next.shown()).toBe('Hej')
    }
    await vi.advanceTimersByTimeAsync(3000)
    expect([post.server.read()?.text, shown()]).toEqual(['Hej', 'Hej'])
  }
})

test('changes by two people are merged, and the last save of the same text wins', async () => {
  const post = createLetter({ text: 'Hej', name: 'Saga' })
  const { letter, type, shown } = await open(post)
  type('Mitt')
  post.server.change({ text: 'Ditt', name: 'Eva' })
  // Both changed the text, so the local one wins. Only the colleague changed the name, so it is
  // taken over.
  expect(letter.store.get().edit).toEqual({ text: 'Mitt', name: 'Eva' })
  await vi.advanceTimersByTimeAsync(2000)
  expect(post.server.read()).toMatchObject({ text: 'Mitt', name: 'Eva' })
  // With 'Mitt' saved, the editor has no changes of its own, and the newer text replaces it.
  post.server.change({ text: 'Nytt' })
  expect(shown()).toBe('Nytt')
})

test('what was typed before a crash is saved when the record is opened again', async () => {
  const post = createLetter({ text: 'Hej' })
  const [first, otherTab] = [await open(post), await open(post)]
  first.type('Hej du')
  // Long enough for the copy, which is written after 500 ms, but too short for the save after 1500
  // ms.
  await vi.advanceTimersByTimeAsync(600)
  // This tab has typed nothing, so closing it must leave the other tab's copy alone.
  otherTab.close()
  crash()
  const second = await open(post)
  expect(second.shown()).toBe('Hej du')
  second.close()
  await vi.advanceTimersByTimeAsync(200)
  expect(post.server.read()?.text).toBe('Hej du')
})

test('an old copy on the device does not replace newer text', async () => {
  const post = createLetter({ text: 'Hej', name: 'Saga' })
  const first = await open(post)
  first.type('Gammalt')
  await vi.advanceTimersByTimeAsync(600)
  crash()
  // The copy dates from the key press at 0 ms and this change from after 600 ms, so the server's
  // text is the newer one.
  post.server.change({ text: 'Nytt' })
  const second = await open(post)
  expect(second.shown()).toBe('Nytt')
  expect(unsavedNames('saga')).toEqual([])
})

test('a refused save keeps the text on the screen and on the device', async () => {
  const post = createLetter({ text: 'Hej' })
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  post.server.refusal = new Error('No')
  const { letter, type, shown } = await open(post)
  type('Hej du')
  await vi.advanceTimersByTimeAsync(2000)
  expect([shown(), letter.store.get().saveState]).toEqual(['Hej du', 'failed'])
  expect(unsavedNames('saga')).toEqual(['post/w1/l1'])
  type('Hej du!')
  await vi.advanceTimersByTimeAsync(1500)
  // The save has begun, and is refused a moment later.
  const refused = expect(letter.flush()).rejects.toBe(post.server.refusal)
  // The expectation is attached before the clock moves, since a rejection without a handler would
  // make the run fail.
  await vi.advanceTimersByTimeAsync(200)
  await refused
  post.server.refusal = null
  void letter.flush()
  await vi.advanceTimersByTimeAsync(100)
  expect(post.server.read()?.text).toBe('Hej du!')
  log.mockRestore()
})

test.each([
  ['sent', { isSent: true }],
  ['deleted', null],
])('words typed in a record that is %s meanwhile can be copied, also later', async (_, change) => {
  const post = createLetter({ text: 'Hej' })
  const { letter, type, close } = await open(post)
  let isTyping = true
  // Hands over words only when asked, which here happens while the server's change is handled. The
  // flag stops it from typing again at a later call, such as on closing.
  letter.screenOptions.commit = () => {
    if (isTyping) type('Hej du')
    isTyping = false
  }
  post.server.change(change)
  expect(letter.store.get()).toMatchObject({ unsavableText: 'Hej du', edit: { text: 'Hej' } })
  close()
  const again = await open(post)
  expect(again.letter.store.get().unsavableText).toBe('Hej du')
  again.letter.discardChanges()
  expect((await open(post)).letter.store.get().unsavableText).toBe('')
})

test('a new record is created with its first words, and opened again if they were not sent', async () => {
  const post = createLetter(null)
  const { type } = await open(post, EMPTY)
  // Twice the pause: a new record that is still empty is not created.
  await vi.advanceTimersByTimeAsync(3000)
  expect(post.server.read()).toBeNull()
  type('Hej')
  await vi.advanceTimersByTimeAsync(600)
  crash()
  // Opened without `initial`, and the server has nothing, so the text can only come from the copy.
  const { shown } = await open(post)
  expect(shown()).toBe('Hej')
  await vi.advanceTimersByTimeAsync(2000)
  expect(post.server.read()).toMatchObject({ text: 'Hej' })
})

test('a new record that is opened again while its first save is running can be saved after a refusal', async () => {
  const post = createLetter(null)
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const first = await open(post, EMPTY)
  first.type('Hej')
  post.server.refusal = new Error('No')
  first.close()
  // The first save is still in the queue, so this editor sees a letter that the server will then
  // refuse. The letter vanishes again, but its text has to stay.
  const { letter, type, shown } = await open(post)
  await vi.advanceTimersByTimeAsync(500)
  post.server.refusal = null
  expect(shown()).toBe('Hej')
  type('Hej du')
  // This save must create the letter: with the vanished one as `stored`, the server would find
  // nothing to update.
  await vi.advanceTimersByTimeAsync(2000)
  expect(letter.store.get().record).toMatchObject({ text: 'Hej du' })
  expect(post.server.read()).toMatchObject({ text: 'Hej du', name: '' })
  log.mockRestore()
})

test.each([
  ['a colleague', 'Hej du'],
  ['its author', ''],
])('a new record that %s deletes around its first save does not come back', async (author, copiableText) => {
  const post = createLetter(null)
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  post.server.delayMs = 1000
  const { letter, type, close } = await open(post, EMPTY)
  type('Hej')
  // The save has begun at 1500 ms and is answered at 2500 ms, so both authors act while it is
  // running.
  await vi.advanceTimersByTimeAsync(1600)
  if (author === 'a colleague') {
    type('Hej du')
    await vi.advanceTimersByTimeAsync(1000)
  } else {
    // The running save can't be called back and still creates the letter, but it must not bring
    // the copy back.
    letter.discardChanges()
    close()
    expect(unsavedNames('saga')).toEqual([])
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(post.server.read()?.text).toBe('Hej')
  post.server.change(null)
  // Longer than the pause and the answer together, 1500 + 1000 ms, so a save that creates the
  // letter again would show.
  await vi.advanceTimersByTimeAsync(5000)
  expect([post.server.read(), letter.store.get().unsavableText]).toEqual([null, copiableText])
  log.mockRestore()
})

test('what is typed offline is saved once the device is online, with what others have written meanwhile', async () => {
  const post = createLetter({ text: 'Hej', name: 'Saga' })
  const { type, letter } = await open(post)
  // Dispatching the event doesn't change `navigator.onLine`, so the test sets both.
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  window.dispatchEvent(new Event('offline'))
  type('Hej du')
  await vi.advanceTimersByTimeAsync(3000)
  expect([post.server.read()?.text, letter.store.get().saveState]).toEqual(['Hej', 'failed'])
  post.server.change({ name: 'Eva' })
  onLine.mockReturnValue(true)
  window.dispatchEvent(new Event('online'))
  // Nobody types any more, so the waiting edit has to be sent by itself, without putting 'Saga'
  // back.
  await vi.advanceTimersByTimeAsync(2000)
  expect(post.server.read()).toMatchObject({ text: 'Hej du', name: 'Eva' })
  onLine.mockRestore()
})

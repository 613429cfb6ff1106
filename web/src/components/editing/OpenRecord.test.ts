// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mergeFields, pickLocal, pickSaved } from '../../../../shared/merging.ts'
import { lockSlot } from '../../services/draftSlots.ts'
import { readUnsaved, storeUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import { wait } from '../../utils/wait.ts'
import { openRecord } from './OpenRecord.ts'
import { saveLeftoverEdits } from './saveLeftoverEdits.ts'
import type { SharedRecords } from './sharedRecords.ts'

/**
 * Two fields, so that tests can tell changes to the same field from changes to different ones.
 */
interface Letter {
  text: string
  name: string
}
type StoredLetter = Letter & { updatedAt: Date }
type Listener = (letter: StoredLetter | null, flags: WatchFlags) => void

const EMPTY: Letter = { text: '', name: '' }
const LIVE: WatchFlags = { fromCache: false, hasPendingWrites: false }
const OLD_COPY: WatchFlags = { fromCache: true, hasPendingWrites: false }

/**
 * Gives each server a letter id of its own, so nothing that is kept under one id is found by a
 * later test.
 */
let letterCount = 0

/** Tests replace `connection` to delay requests or let them fail. */
function newServer(first: Letter | null = { text: 'Hej', name: '' }) {
  const server = {
    letter: first && { ...first, updatedAt: new Date(1) },
    clock: 1,
    // Awaited at three points. A failure at 'request' means that nothing was written, while one at
    // 'answer' comes after the write: the letter has changed although the save is reported as
    // failed.
    connection: async (_part: 'request' | 'answer' | 'snapshot') => {},
    listeners: new Set<Listener>(),
    // Lays the changes over the current letter, or over an empty one if there is none; null
    // deletes it. The listeners are called before this returns, so a test can check the state
    // right after a write without letting time pass.
    write(changes: Partial<Letter> | null) {
      server.letter = changes && {
        ...EMPTY,
        ...server.letter,
        ...changes,
        updatedAt: new Date(++server.clock),
      }
      for (const listener of server.listeners) listener(server.letter, LIVE)
    },
  }
  const records: SharedRecords<StoredLetter, Letter> = {
    rules: {
      empty: EMPTY,
      hasContent: ({ text }) => text !== '',
      merge: (before, mine, theirs) => mergeFields(before, mine, theirs, pickLocal),
      findBase: (before, sent, stored) => mergeFields(before, sent, stored, pickSaved),
      // A field is contested if others have changed it and the edit agrees neither with the old
      // value nor with theirs. From '400 kr', the edit '400 kr!' conflicts with '450 kr'. An edit
      // that still says '400 kr', or already says '450 kr', does not.
      hasConflict: (before, mine, theirs) =>
        (['text', 'name'] as const).some(
          (field) => ![before[field], theirs[field]].includes(mine[field]) && before[field] !== theirs[field],
        ),
    },
    // Leaves `updatedAt` out. It changes with every write, and would make equal letters look
    // different.
    createReader:
      () =>
      ({ text, name }) => ({ text, name }),
    canSave: () => true,
    isOfThisKind: () => true,
    pathOf: (wsId, id) => `/w/${wsId}/letters/${id}`,
    notFoundText: 'error.refused',
    // The first snapshot has to pass the connection and shows the letter as it is on arrival.
    // Later writes reach the listener at once.
    watch(_ws, _id, onData) {
      server.listeners.add(onData)
      void server.connection('snapshot').then(() => onData(server.letter, LIVE))
      return () => server.listeners.delete(onData)
    },
    // Doesn't pass the connection, so reading works even in tests where each request fails.
    read: async () => server.letter,
    // `change` gets the letter as it is when the request arrives, not as it was when the save
    // began. If it throws, nothing is written.
    async save(_ws, _id, change) {
      await server.connection('request')
      server.write(change(server.letter))
      await server.connection('answer')
    },
    canCreate: true,
  }
  return { server, records, id: `l${++letterCount}` }
}

type Server = ReturnType<typeof newServer>

/**
 * The `uid` separates what is kept in the browser's storage: the same one again stands for the
 * same person coming back, another for somebody else.
 */
function openLetter({ records, id }: Server, uid: string, initial?: Letter) {
  const letter = openRecord({ records, wsId: 'w1', uid, id, initial: initial })
  letter.setScreenOptions({ canAutosave: true })
  const leave = letter.mount()
  const type = (changes: Partial<Letter>) => letter.setEdit((edit) => ({ ...edit, ...changes }))
  return { letter, leave, type, state: letter.store.get }
}

/**
 * Also lets promises settle between the timers. With a connection that answers at once, 1 ms is
 * enough for the first snapshot.
 */
const passTime = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

// The order matters. Saves that are still running have to end while the timers are fake, or they
// would reach into the next test. The globals must be restored before the storage is cleared,
// because one test replaces `localStorage` with undefined.
afterEach(async () => {
  await passTime(60_000)
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  localStorage.clear()
  sessionStorage.clear()
})

const connectionError = Object.assign(new Error('No'), { code: 'unavailable' })
/**
 * Fails at 'request', before the letter is touched.
 */
const failRequest = async () => {
  throw connectionError
}

test.each([
  ['keeps their own version', ({ letter }: ReturnType<typeof openLetter>) => letter.keepMine(), '400 kr!'],
  ['discards it', ({ letter }: ReturnType<typeof openLetter>) => letter.discardChanges(), '450 kr'],
])('an edit of an outdated cached copy replaces nothing until the person %s', async (_, decide, text) => {
  const opened = newServer({ text: '450 kr', name: '' })
  const { server } = opened
  // The first live snapshot takes 7 seconds, so the cached copy that is handed to the listeners
  // below comes first, and the person types into old content.
  server.connection = () => wait(7000)
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  for (const listener of server.listeners)
    listener({ ...EMPTY, text: '400 kr', updatedAt: new Date(0) }, OLD_COPY)
  saga.type({ text: '400 kr!' })
  await passTime(30_000)
  // Half a minute is ample for an autosave, yet the server still has '450 kr': the edit waits for
  // a decision.
  expect([server.letter?.text, saga.state()]).toMatchObject([
    '450 kr',
    { hasConflict: true, saveState: 'kept' },
  ])
  decide(saga)
  await passTime(30_000)
  expect([server.letter?.text, saga.state()]).toMatchObject([text, { edit: { text }, hasConflict: false }])
  // Either decision must also clear the backup, or the edit would return the next time the letter
  // is opened.
  expect(unsavedNames('saga')).toEqual([])
  saga.leave()
})

test('changes by others to other fields are merged, and no save undoes them', async () => {
  const opened = newServer()
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  saga.type({ text: 'Hej då' })
  // Arrives while the new text is still unsaved. The next check runs without any time passing, so
  // the merge must have happened on arrival.
  opened.server.write({ name: 'Juni' })
  expect(saga.state().edit).toEqual({ text: 'Hej då', name: 'Juni' })
  await passTime(2000)
  expect(opened.server.letter).toMatchObject({ text: 'Hej då', name: 'Juni' })
  // An empty text has no content by `hasContent`, but clearing an existing letter has to be saved
  // too.
  saga.type({ text: '' })
  await passTime(2000)
  expect(opened.server.letter).toMatchObject({ text: '' })
  saga.leave()
})

test('a save with onlyIfSeen is refused if the person has not seen the latest version', async () => {
  const opened = newServer()
  const { server } = opened
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  // Without listeners the screen misses the next write and goes on showing 'Hej'.
  server.listeners.clear()
  server.write({ text: 'Inställt' })
  await expect(saga.letter.save(undefined, { onlyIfSeen: true })).rejects.toMatchObject({
    i18n: 'editing.overtaken',
  })
  expect(saga.state()).toMatchObject({ edit: { text: 'Inställt' }, hasConflict: false })
  // The refused save has brought 'Inställt' onto the screen. Now the person has seen it, and the
  // same call goes through.
  await saga.letter.save(undefined, { onlyIfSeen: true })
  saga.leave()
})

test('saveAndVerify succeeds while the person types on, and is refused after a change by others', async () => {
  const opened = newServer()
  const { server, records } = opened
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  // Each read takes longer than the autosave's debounce.
  const { read } = records
  records.read = (...address) => wait(2500).then(() => read(...address))
  saga.type({ text: 'Hej då' })
  const settled = saga.letter.saveAndVerify()
  // The text changes every 1600 ms while a read takes 2500 ms, so there is new text during each
  // read. The check must not wait for a moment without typing.
  for (const text of ['Hej då!', 'Hej då!!', 'Hej då!!!']) {
    await passTime(1600)
    saga.type({ text })
  }
  await passTime(10_000)
  await settled
  server.listeners.clear()
  server.write({ name: 'Juni' })
  // The expectation is attached before time passes. Otherwise the promise would reject with nobody
  // listening.
  const refused = expect(saga.letter.saveAndVerify()).rejects.toMatchObject({ i18n: 'editing.overtaken' })
  await passTime(10_000)
  await refused
  // The refusal still merges the name that the others have set, and keeps the typed text.
  expect(saga.state().edit).toEqual({ text: 'Hej då!!!', name: 'Juni' })
  saga.leave()
})

test('a save that was reported as failed is not written later', async () => {
  const opened = newServer()
  const { server } = opened
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  let isExpected = true
  // The request arrives after 40 seconds, when the sender has already been told that it failed.
  server.connection = (part) => wait(part === 'request' ? 40_000 : 0)
  // An autosave would write the same text by itself and hide what this save does.
  saga.letter.setScreenOptions({ canAutosave: false })
  saga.type({ text: 'Hej då' })
  const sending = requireDelivery(
    saga.letter.save(undefined, { onlyIfSeen: true, isStillExpected: () => isExpected }),
  )
  // From here on `isStillExpected` answers no, which has to stop the request that is still on its
  // way.
  sending.catch(() => (isExpected = false))
  // Goes past the 40 seconds, so that a late write would show.
  await passTime(60_000)
  await expect(sending).rejects.toMatchObject({ i18n: 'error.unreachable' })
  expect(server.letter?.text).toBe('Hej')
  saga.leave()
})

test('text left without a connection is saved later, unless others have changed the same field', async () => {
  const opened = newServer()
  const { server, records, id } = opened
  const first = openLetter(opened, 'saga')
  await passTime(1)
  server.connection = failRequest
  first.type({ text: 'Sagas ord' })
  first.leave()
  await passTime(1000)
  server.connection = async () => {}

  server.write({ text: 'Bos ord' })
  await saveLeftoverEdits(records, 'w1', 'saga')
  // Both texts survive: Bo's on the server, and Saga's in the storage under the letter's id.
  expect([server.letter?.text, unsavedNames('saga')]).toEqual(['Bos ord', [id]])
  const second = openLetter(opened, 'saga')
  await passTime(5000)
  expect(second.state()).toMatchObject({
    edit: { text: 'Sagas ord' },
    hasConflict: true,
    hasUnsavedBackup: true,
  })
  expect(server.letter?.text).toBe('Bos ord')
  second.leave()
  await passTime(1)

  // The text is again what Saga's edit was made from, so nobody contests it any more. Her text is
  // saved, and 'Juni', which she never touched, stays.
  server.write({ text: 'Hej', name: 'Juni' })
  await saveLeftoverEdits(records, 'w1', 'saga')
  expect([server.letter, unsavedNames('saga')]).toMatchObject([{ text: 'Sagas ord', name: 'Juni' }, []])
})

test('opening a record while its backup is being saved causes no conflict', async () => {
  const opened = newServer()
  const { server, records } = opened
  const first = openLetter(opened, 'saga')
  await passTime(1)
  server.connection = failRequest
  first.type({ text: 'Hej då' })
  first.leave()
  await passTime(1000)
  // Snapshots come at once, but a request and its answer take a second each. After the 200 ms
  // below, the backup is still on its way when the letter is opened again.
  server.connection = (part) => wait(part === 'snapshot' ? 0 : 1000)
  void saveLeftoverEdits(records, 'w1', 'saga')
  await passTime(200)
  const again = openLetter(opened, 'saga')
  await passTime(1)
  again.type({ text: 'Hej då!' })
  await passTime(1000)
  // What arrives meanwhile is the person's own 'Hej då'. It must not count as a change by others
  // that contests 'Hej då!'.
  expect(again.state()).toMatchObject({ hasConflict: false, edit: { text: 'Hej då!' } })
  await passTime(10_000)
  expect(server.letter?.text).toBe('Hej då!')
  again.leave()
})

test('the state is no longer saving once autosave is off', async () => {
  const opened = newServer()
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  opened.server.connection = () => wait(4000)
  saga.type({ text: 'Hej då' })
  await passTime(2000)
  expect(saga.state().saveState).toBe('saving')
  saga.letter.setScreenOptions({ canAutosave: false })
  // No time has passed since the option changed, so the state must follow at once and not when the
  // request ends.
  expect(saga.state().saveState).toBe('kept')
  await passTime(10_000)
  saga.leave()
})

test('a browser that refuses its storage, and with it the locks, still opens a letter', async () => {
  const refuse = async () => {
    throw new DOMException('Denied', 'SecurityError')
  }
  const locks = { request: refuse, query: refuse }
  // Only `locks` is replaced. Other properties are still found on the real navigator, through the
  // prototype.
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { locks }))
  vi.stubGlobal('localStorage', undefined)
  vi.stubGlobal('sessionStorage', undefined)
  const saga = openLetter(newServer(), 'saga')
  await passTime(10_000)
  expect(saga.state().isOpen).toBe(true)
  saga.leave()
})

test('two tabs that are closed without a connection both keep their text', async () => {
  const opened = newServer()
  const { server, records, id } = opened
  let closeOther = () => {}
  // Plays another tab that has the letter open: the lock is held until the promise settles, which
  // `closeOther` brings about.
  await lockSlot('saga', id, () => new Promise<void>((close) => (closeOther = close)))
  // The other tab has changed the name and this one changes the text, so both edits can be saved
  // without a conflict.
  const left = { wsId: 'w1', before: { text: 'Hej', name: '' }, edit: { text: 'Hej', name: 'Juni' } }
  storeUnsaved('saga', id, left)
  const saga = openLetter(opened, 'saga')
  await passTime(1)
  server.connection = failRequest
  saga.type({ text: 'Hej då' })
  saga.leave()
  await passTime(1000)
  server.connection = async () => {}
  await saveLeftoverEdits(records, 'w1', 'saga')
  // Only the edit of the closed tab is saved. The other one stays in the storage, because its
  // place is still locked.
  expect([server.letter, unsavedNames('saga')]).toMatchObject([{ text: 'Hej då', name: '' }, [id]])
  closeOther()
  await passTime(1)
  await saveLeftoverEdits(records, 'w1', 'saga')
  expect([server.letter, unsavedNames('saga')]).toMatchObject([{ text: 'Hej då', name: 'Juni' }, []])
})

test('a new record is created with its first text, even if the page was closed before it was saved', async () => {
  const opened = newServer(null)
  const { server, records } = opened
  const empty = openLetter(opened, 'saga', EMPTY)
  await passTime(5000)
  empty.leave()
  await passTime(1)
  // Opening a new letter and leaving it without a word neither creates a record nor leaves a
  // backup.
  expect([server.letter, unsavedNames('saga')]).toEqual([null, []])

  server.connection = failRequest
  const saga = openLetter(opened, 'saga', EMPTY)
  saga.type({ text: 'Hej' })
  saga.leave()
  await passTime(1000)
  server.connection = async () => {}
  // Opened without `initial`, as after a reload. The server has no such letter, so the text can
  // only come from the backup.
  const again = openLetter(opened, 'saga')
  await passTime(1)
  expect(again.state()).toMatchObject({ isOpen: true, edit: { text: 'Hej' } })
  again.leave()
  await passTime(1)
  expect([server.letter, unsavedNames('saga')]).toMatchObject([{ text: 'Hej' }, []])
  // The letter was saved before it was deleted, so no leftover may create it again.
  server.write(null)
  await saveLeftoverEdits(records, 'w1', 'saga')
  expect(server.letter).toBeNull()
})

test('unsaved text is kept if the record is deleted, and without changes an error is shown', async () => {
  const opened = newServer()
  const saga = openLetter(opened, 'saga')
  // Bo has the same letter open but types nothing. With no words to rescue, the deletion shows as
  // an error.
  const bo = openLetter(opened, 'bo')
  await passTime(1)
  saga.type({ text: 'Hej då' })
  opened.server.write(null)
  const words = { isGone: true, edit: { text: 'Hej då' }, isUnsaved: true, saveState: 'kept' }
  expect(saga.state()).toMatchObject(words)
  // Longer than an autosave needs. The words stay unsaved and must not bring the deleted letter
  // back.
  await passTime(5000)
  expect(saga.state()).toMatchObject(words)
  expect(bo.state()).toMatchObject({ isOpen: false, loadError: { i18n: 'error.refused' } })
  expect([opened.server.letter, readUnsaved('saga', opened.id)]).toMatchObject([
    null,
    { edit: { text: 'Hej då' } },
  ])
  saga.leave()
  bo.leave()
  await passTime(1)

  await saveLeftoverEdits(opened.records, 'w1', 'saga')
  const again = openLetter(opened, 'saga')
  await passTime(5000)
  expect(again.state()).toMatchObject({ isGone: true, edit: { text: 'Hej då' } })
  expect(opened.server.letter).toBeNull()
  again.leave()
})

/**
 * The same seed gives the same numbers, so a failing run can be repeated. The seed must not be 0,
 * which would yield nothing but zeros. From 1 the first number is 48,271 / 2,147,483,647, about
 * 0.00002. The result stays below 1, so it can be scaled to an array index.
 */
function randomFrom(seed: number): () => number {
  let state = seed
  return () => {
    state = (state * 48_271) % 2_147_483_647
    return state / 2_147_483_647
  }
}

/** Edits the same letter on one or two devices, with random failures. Returns a description of each broken rule. */
async function editAtRandom(seed: number, names: string[]): Promise<string[]> {
  const random = randomFrom(seed)
  const faults: string[] = []
  const opened = newServer({ text: 'first', name: '' })
  const { server } = opened
  let isReliable = false
  server.connection = async (part) => {
    // About one delay in five is drawn from up to 8 seconds, the others from up to 800 ms, so
    // requests overtake each other.
    await wait(random() * (random() < 0.2 ? 8000 : 800))
    if (!isReliable && part !== 'snapshot' && random() < 0.25) throw connectionError
  }
  // Each text the server has been given in this run. Words count as saved even if somebody has
  // replaced them since.
  const stored = new Set(['first'])

  const devices = names.map((name) => {
    const uid = `${name}${seed}`
    // Texts this person has had in front of them. Only these may be replaced by a save.
    const seen = new Set<string>()
    let latestText = ''
    // The last text this person typed and has not discarded. It must never be lost.
    let typed = ''
    const { records } = opened
    const slowRecords: typeof records = {
      ...records,
      watch: (ws, id, onData, onError) =>
        records.watch(
          ws,
          id,
          (letter, flags) => {
            // Each snapshot has its own delay, so an older one may arrive after a newer one.
            void wait(random() * 1500).then(() => {
              latestText = letter?.text ?? ''
              onData(letter, flags)
            })
          },
          onError,
        ),
      save: (ws, id, change) =>
        records.save(ws, id, (now) => {
          // Runs inside the save, so this is exactly the text that is about to be replaced.
          const text = now?.text ?? ''
          latestText = text
          const next = change(now)
          if (next.text !== text && !seen.has(text)) faults.push(`${uid} replaces "${text}" unseen`)
          // A save may leave the text alone or write what was typed last. Anything else is an
          // older text coming back.
          if (![text, typed].includes(next.text)) faults.push(`${uid} brings back "${next.text}"`)
          stored.add(next.text)
          return next
        }),
    }
    let screen: ReturnType<typeof openLetter> | undefined
    return {
      async act(step: number) {
        screen ??= openLetter({ ...opened, records: slowRecords }, uid)
        const { letter, leave, type, state } = screen
        if (!state().isOpen) return
        // Noted before the person acts, since any choice below is made with this text on the
        // screen.
        seen.add(state().edit.text)
        const dice = random()
        if (state().hasConflict) {
          // With a single device no one else changes the letter, so a conflict could only be with
          // the person's own earlier save.
          if (names.length === 1) faults.push(`${uid} is asked about its own words`)
          if (dice < 0.5) return
          // The conflict shows the other text, so the person knows what keeping their own will
          // replace.
          seen.add(latestText)
          if (dice < 0.75) letter.keepMine()
          else {
            letter.discardChanges()
            // Discarded words are allowed to disappear.
            typed = ''
          }
        } else if (dice < 0.5) {
          // The step number makes each text unique for its device, so an old one that returns can
          // be told from the latest.
          typed = `${name} ${step}`
          type({ text: typed })
        } else if (dice < 0.65) type({ name: `${name} ${step}` })
        else if (dice < 0.8) {
          leave()
          // The next step opens the letter anew, with whatever backup has been left.
          screen = undefined
        } else if (dice < 0.85) await saveLeftoverEdits(slowRecords, 'w1', uid)
      },
      // The typed text has to be in one of three places: among what the server was given, in a
      // backup, or on the screen. The empty string stands for nothing typed, or discarded.
      lost: () => {
        const kept = unsavedNames(uid).map((place) => readUnsaved<{ edit: Letter }>(uid, place)?.edit.text)
        const here = [...stored, ...kept, screen?.state().edit.text, '']
        return here.includes(typed) ? [] : [`${uid} has lost "${typed}"`]
      },
      // An open conflict counts as done, because saving waits for the person then.
      isDone: () => !screen?.state().isUnsaved || screen.state().hasConflict,
      close: () => screen?.leave(),
    }
  })

  for (let step = 0; step < 25; step++) {
    await devices[Math.floor(random() * devices.length)]?.act(step)
    await passTime(random() < 0.3 ? 5000 : random() * 900)
    faults.push(...devices.flatMap((device) => device.lost()))
  }
  // From here on each request succeeds, so whatever is still unsaved after a minute would never be
  // saved.
  isReliable = true
  await passTime(60_000)
  if (!devices.every((device) => device.isDone())) faults.push('saving does not end')
  for (const device of devices) device.close()
  await passTime(20_000)
  return faults
}

test.each([
  ['on one device, without conflicts', ['phone']],
  ['on two devices, without replacing unseen text', ['phone', 'desk']],
])(
  'with random connection failures, no text is lost or comes back: %s',
  async (_, names) => {
    // The seed is part of the compared object, so a failure names the run to repeat.
    for (let seed = 1; seed <= 100; seed++)
      expect({ seed, faults: await editAtRandom(seed, names) }).toEqual({ seed, faults: [] })
  },
  60_000,
)

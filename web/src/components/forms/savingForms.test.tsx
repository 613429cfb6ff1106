/*
 * Simulates people who save over a slow and failing connection, on fake timers and with seeded
 * random numbers, so that a seed that fails can be run again. `editTogether` lets two devices edit
 * one `StoredRecord` through `useRecordEdit`, and what goes wrong is noted in the record's
 * `faults`. `addEntries` creates entries one after another through `useFormDraft`. Both start with
 * `resetWithSeed`, because they share `connection`. At the end, both switch the faults off and
 * give open saves time to finish, and the tests then compare what is stored with what was typed.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { hasUnsaved, unsavedNames } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { useFormDraft } from './useFormDraft.ts'
import { type OverwriteCheck, useRecordEdit } from './useRecordEdit.ts'

const { askConfirm } = vi.hoisted(() => ({ askConfirm: vi.fn() }))
vi.mock('../../services/confirm.ts', () => ({ askConfirm }))
vi.mock('../../context/AuthContext.tsx')

beforeEach(() => void vi.useFakeTimers())

afterEach(() => void vi.useRealTimers())

/** With `hasFaults`, the simulated connection is slow, fails and loses answers at random. */
const connection = { random: Math.random, hasFaults: true }

const happensWithChance = (share: number) => connection.random() < share

function resetWithSeed(seed: number): void {
  cleanup()
  localStorage.clear()
  let state = seed
  connection.hasFaults = true
  connection.random = () => {
    // Each number follows from the last: seed 1 gives 48271 / 2147483647, about 0.00002. The
    // modulus is prime, so no seed used here ever reaches 0, from which the sequence could not
    // leave.
    state = (state * 48_271) % 2_147_483_647
    return state / 2_147_483_647
  }
}

/**
 * A failure before `#commit` leaves the record as it was, but one after it means that the change
 * is stored and the sender doesn't learn of it.
 */
async function simulateNetwork(failureRate: number) {
  await wait(connection.random() * (happensWithChance(0.1) && connection.hasFaults ? 40_000 : 600))
  if (happensWithChance(failureRate) && connection.hasFaults)
    throw Object.assign(new Error('No'), { code: 'unavailable' })
}

const STEP_MS = 200

/** Advances the timers in small steps, so that React renders between them. */
async function passTime(milliseconds: number) {
  for (let left = milliseconds; left > 0; left -= STEP_MS)
    await act(() => vi.advanceTimersByTimeAsync(Math.min(left, STEP_MS)))
}

const passRandomTime = () => passTime(happensWithChance(0.2) ? 5000 : connection.random() * 500)

/** A page of the browser. After a reload, the old page gets no more answers to its requests. */
class Page {
  isOpen = true
  /**
   * An arrow function, because `create` takes it out of its page. Awaiting the promise that never
   * settles ends the caller's work there.
   */
  blockIfClosed = () => (this.isOpen ? null : new Promise(() => {}))
}

// One person edits `a`, the other `b`, and both of them edit `both`.
type Fields = Record<'a' | 'b' | 'both', string>

let records = 0

class StoredRecord {
  readonly id = ++records
  fields: Fields = { a: '', b: '', both: '' }
  version = 0
  listeners = new Set<() => void>()
  history = new Set<string>()
  faults: string[] = []
}

class Device {
  readonly name: 'a' | 'b'
  readonly record: StoredRecord
  #snapshot: Fields
  #page = new Page()
  #form!: ReturnType<typeof renderHook<ReturnType<typeof useRecordEdit<Fields>>, Fields>>
  #isSaving = false
  #stopListening = () => {}
  isConfirmOpen = false
  /**
   * The last text for each field, kept when the form closes or the page reloads, so that a run can
   * tell at its end what got lost.
   */
  typed: Partial<Fields> = {}
  #typedInForm: Partial<Fields> = {}
  /**
   * A dialog must not list these. Texts from before `open` count only if their save was answered.
   */
  #ownTexts = new Set<string>()
  #savedTexts = new Set<string>()
  /**
   * Texts that this person may replace. The first stored text is empty, so it counts as seen.
   */
  #seenTexts = new Set([''])

  constructor(record: StoredRecord, name: 'a' | 'b') {
    this.record = record
    this.name = name
    this.#snapshot = record.fields
    this.reload()
  }

  get edit() {
    return this.#form.result.current
  }

  /**
   * Browser storage is left alone, so that drafts in it outlive the reload. What the old page
   * still waits for never arrives.
   */
  reload() {
    this.#page.isOpen = false
    this.#stopListening()
    this.isConfirmOpen = false
    this.#savedTexts.clear()
    const page = new Page()
    this.#page = page
    // Snapshots arrive in order, however late.
    let last: Promise<unknown> = Promise.resolve()
    const queueSnapshot = () => {
      const snapshot = this.record.fields
      const showSnapshot = () => {
        if (!page.isOpen) return
        this.#snapshot = snapshot
        this.#form.rerender(snapshot)
      }
      // Of two snapshots queued together with delays of 700 and 100 ms, the first shows after 700
      // ms and the second after 800.
      last = last.then(() => wait(connection.random() * 800)).then(showSnapshot)
    }
    this.record.listeners.add(queueSnapshot)
    this.#stopListening = () => this.record.listeners.delete(queueSnapshot)
    this.open()
    queueSnapshot()
  }

  open() {
    this.#form?.unmount()
    this.#isSaving = false
    this.#typedInForm = {}
    this.#ownTexts = new Set(this.#savedTexts)
    this.#form = renderHook(
      (stored) => useRecordEdit<Fields>(`reply.${this.record.id}.${this.name}`, stored),
      {
        initialProps: this.#snapshot,
        wrapper: LocaleProvider,
      },
    )
  }

  type(field: keyof Fields, text: string) {
    // Until the field is changed, it shows the stored text, which the person thus has seen. After
    // the change it would show their own.
    if (!(field in this.edit.changes)) this.#seenTexts.add(this.edit.fields[field])
    this.#ownTexts.add(text)
    act(() => this.edit.change({ [field]: text }))
    // After the stored text has been typed again, `changes` may lack the field.
    this.typed[field] = this.edit.changes[field]
    this.#typedInForm[field] = this.typed[field]
  }

  undo() {
    this.typed = {}
    this.#typedInForm = {}
    this.#ownTexts.clear()
    act(() => void this.edit.undo())
  }

  save() {
    const form = this.#form
    if (this.#isSaving) return
    this.#isSaving = true
    const end = () => {
      // The save of a form that was closed meanwhile must not free the new one for a second save.
      if (form === this.#form) this.#isSaving = false
    }
    const write = (changes: Partial<Fields>, check: OverwriteCheck<Fields>) => this.#write(changes, check)
    const describe = (theirs: Partial<Fields>) => [this.name, ...Object.values(theirs)]
    act(() => void this.edit.save({ write, describe }).then(end, end))
  }

  async answer(theirs: string[]): Promise<boolean> {
    const page = this.#page
    this.isConfirmOpen = true
    const own = theirs.filter((text) => this.#ownTexts.has(text))
    this.record.faults.push(...own.map((text) => `asked about their own ${text}`))
    await wait(connection.random() * 3000)
    await page.blockIfClosed()
    this.isConfirmOpen = false
    const isAgreed = happensWithChance(0.6) || !connection.hasFaults
    if (isAgreed) for (const text of theirs) this.#seenTexts.add(text)
    return isAgreed
  }

  /** Only this person edits the field that has their name, so its text must never change back. */
  checkOwnField() {
    const shown = this.edit.fields[this.name]
    // After `a12` was typed, a form that shows `a10` is at fault. After an undo, nothing is
    // expected.
    if ((this.#typedInForm[this.name] ?? shown) !== shown) this.record.faults.push(`${shown} comes back`)
  }

  /** A transaction, as in the database's client library: it retries if the record has changed since it was read. */
  async #write(changes: Partial<Fields>, check: OverwriteCheck<Fields>) {
    // The page that began the write. A reload after the check doesn't stop the commit, it only
    // keeps the answer away.
    const page = this.#page
    for (;;) {
      await simulateNetwork(0.05)
      const { version, fields } = this.record
      await page.blockIfClosed()
      check(fields)
      await simulateNetwork(0.05)
      // If a colleague commits version 4 while this write holds version 3, it reads again, and
      // `check` sees the colleague's text before anything is replaced.
      if (this.record.version !== version) continue
      this.#commit(changes)
      await simulateNetwork(0.15)
      await page.blockIfClosed()
      for (const text of Object.values(changes)) this.#savedTexts.add(text)
      return
    }
  }

  #commit(changes: Partial<Fields>) {
    const { record, name } = this
    const { both } = record.fields
    if (changes.both !== undefined && changes.both !== both) {
      // Texts for `both` are a name and a two-digit step, so comparing them as strings gives their
      // order: if `a15` is stored, `a12` comes from an older save and must not replace it.
      const isOwn = both.startsWith(name)
      if (!isOwn && !this.#seenTexts.has(both)) record.faults.push(`${name} has not seen ${both}`)
      if (isOwn && both > changes.both) record.faults.push(`${changes.both} comes back after ${both}`)
      record.history.add(changes.both)
    }
    record.fields = { ...record.fields, ...changes }
    record.version++
    for (const tell of record.listeners) tell()
  }
}

function actAtRandom(device: Device, step: number) {
  const { name, edit } = device
  const dice = connection.random()
  if (device.isConfirmOpen) {
    if (dice < 0.1) device.reload()
  } else if (dice < 0.25) device.type(name, `${name}${step}`)
  else if (dice < 0.3) device.type(name, edit.before[name])
  else if (dice < 0.5) device.type('both', `${name}${step}`)
  else if (dice < 0.85) device.save()
  else if (dice < 0.9) device.undo()
  else if (dice < 0.95) device.open()
  else device.reload()
}

async function editTogether(seed: number) {
  resetWithSeed(seed)
  const record = new StoredRecord()
  const [one, other] = [new Device(record, 'a'), new Device(record, 'b')]
  const devices = [one, other]
  askConfirm.mockImplementation(({ items: [name, ...theirs] }) => (name === 'a' ? one : other).answer(theirs))
  await passTime(1000)
  // From 10, so that all steps have two digits, as `#commit` needs for comparing texts.
  for (let step = 10; step < 40; step++) {
    actAtRandom(happensWithChance(0.5) ? one : other, step)
    await passRandomTime()
    for (const device of devices) device.checkOwnField()
  }
  // A text for `both` may have been replaced since, but it must have been stored once or still
  // wait in the form.
  for (const { typed, edit } of devices)
    if (typed.both !== undefined && !record.history.has(typed.both) && edit.changes.both !== typed.both)
      record.faults.push(`${typed.both} is lost`)

  connection.hasFaults = false
  // One round outlasts the longest wait of 40 seconds that began before. A save may still leave
  // changes behind, so it is repeated.
  for (let round = 0; round < 5; round++) {
    await passTime(45_000)
    for (const device of devices) if (device.edit.hasChanges) device.save()
  }
  const { fields, faults } = record
  // Whoever has typed nothing in their own field, or undone it, gets the stored text here, so that
  // the comparison holds.
  return {
    faults,
    fields,
    shown: devices.map(({ edit }) => edit.fields),
    typed: { a: one.typed.a ?? fields.a, b: other.typed.b ?? fields.b },
    isUnsaved: hasUnsaved('saga'),
  }
}

test('on an unreliable connection, no edit of a record is lost or reverted, and nobody overwrites a text that they have not seen', async () => {
  for (let seed = 1; seed <= 150; seed++) {
    const { fields, ...outcome } = await editTogether(seed)
    const { a, b } = fields
    expect({ seed, ...outcome }).toEqual({
      seed,
      faults: [],
      shown: [fields, fields],
      typed: { a, b },
      isUnsaved: false,
    })
  }
}, 60_000)

async function addEntries(seed: number) {
  resetWithSeed(seed)
  const entries = new Map<string, string>()
  const faults: string[] = []
  let page = new Page()
  const open = () => renderHook(() => useFormDraft('entry', { words: '' })).result
  let form = open()
  let words = ''

  async function create(id: string, text: string) {
    const { blockIfClosed } = page
    await simulateNetwork(0.1)
    // A retry with the same id, as after a lost answer, finds its entry and adds nothing.
    if (!entries.has(id)) entries.set(id, text)
    await simulateNetwork(0.2)
    await blockIfClosed()
  }
  const save = () =>
    act(() => void form.current.save((id, { sent }) => create(id, sent.words)).catch(() => {}))

  for (let step = 0; step < 30; step++) {
    const dice = connection.random()
    if (dice < 0.4) {
      words = `Words ${step}`
      act(() => form.current.change({ words }))
    } else if (dice < 0.8) {
      if (form.current.fields.words) save()
    } else {
      cleanup()
      // Below 0.9 the page reloads and loses its answers. From 0.9 on, only the form closes, and
      // running saves still end.
      if (dice < 0.9) {
        page.isOpen = false
        page = new Page()
      }
      form = open()
    }
    await passRandomTime()
    if (form.current.fields.words !== words && ![...entries.values()].includes(words))
      faults.push(`${words} is lost`)
  }
  connection.hasFaults = false
  await passTime(45_000)
  if (form.current.fields.words) save()
  await passTime(45_000)
  return { faults, entries: [...entries.values()], words, left: form.current.fields.words }
}

test('on an unreliable connection, no new entry is lost or created twice', async () => {
  for (let seed = 1; seed <= 150; seed++) {
    const { faults, entries, words, left } = await addEntries(seed)
    // Texts differ by step, so one that occurs twice was created twice.
    expect({ seed, faults, left, isThere: entries.includes(words), entries }).toEqual({
      seed,
      faults: [],
      left: '',
      isThere: true,
      entries: [...new Set(entries)],
    })
    // If a save fails after the next entry has been typed, the failed entry is kept under `sent.…`. Such a draft may be
    // left over.
    expect(unsavedNames('saga').filter((name) => !name.startsWith('sent.'))).toEqual([])
  }
}, 60_000)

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

/** The connection is slow, fails and loses answers at random. */
const line = { random: Math.random, hasFaults: true }

const happens = (share: number) => line.random() < share

/** Seeds the random numbers. */
function beginWith(seed: number): void {
  cleanup()
  localStorage.clear()
  let state = seed
  line.hasFaults = true
  line.random = () => {
    state = (state * 48_271) % 2_147_483_647
    return state / 2_147_483_647
  }
}

async function travel(loss: number) {
  await wait(line.random() * (happens(0.1) && line.hasFaults ? 40_000 : 600))
  if (happens(loss) && line.hasFaults) throw Object.assign(new Error('No'), { code: 'unavailable' })
}

const STEP_MS = 200

/** In small steps, so that React renders between them. */
async function pass(milliseconds: number) {
  for (let left = milliseconds; left > 0; left -= STEP_MS)
    await act(() => vi.advanceTimersByTimeAsync(Math.min(left, STEP_MS)))
}

const passSome = () => pass(happens(0.2) ? 5000 : line.random() * 500)

/** A page of the browser. After a reload, the old page gets no more answers to its requests. */
class Page {
  isOpen = true
  /** Never resolves once the page is closed. */
  isStillThere = () => (this.isOpen ? null : new Promise(() => {}))
}

type Fields = Record<'a' | 'b' | 'both', string>

let records = 0

/** A stored record with its listeners. */
class StoredRecord {
  readonly id = ++records
  fields: Fields = { a: '', b: '', both: '' }
  version = 0
  listeners = new Set<() => void>()
  /** Every value that the shared field has had. */
  history = new Set<string>()
  faults: string[] = []
}

/** One person's browser, in which the record is edited. */
class Device {
  readonly name: 'a' | 'b'
  readonly record: StoredRecord
  /** The last snapshot. */
  #heard: Fields
  #page = new Page()
  #form!: ReturnType<typeof renderHook<ReturnType<typeof useRecordEdit<Fields>>, Fields>>
  #isSaving = false
  #stopListening = () => {}
  isAsked = false
  /** The last text typed into each field, unless it was undone. */
  typed: Partial<Fields> = {}
  /** Like `typed`, but only since the form was opened. */
  #inSight: Partial<Fields> = {}
  /** Everything typed since the form was opened. */
  #own = new Set<string>()
  /** Texts whose save was answered in this page. */
  #answered = new Set<string>()
  /** Texts that the person has read, and may overwrite. */
  #seen = new Set([''])

  constructor(record: StoredRecord, name: 'a' | 'b') {
    this.record = record
    this.name = name
    this.#heard = record.fields
    this.reload()
  }

  get edit() {
    return this.#form.result.current
  }

  reload() {
    this.#page.isOpen = false
    this.#stopListening()
    this.isAsked = false
    this.#answered.clear()
    const page = new Page()
    this.#page = page
    // Snapshots arrive in order, however late.
    let last: Promise<unknown> = Promise.resolve()
    const tell = () => {
      const news = this.record.fields
      const hear = () => {
        if (!page.isOpen) return
        this.#heard = news
        this.#form.rerender(news)
      }
      last = last.then(() => wait(line.random() * 800)).then(hear)
    }
    this.record.listeners.add(tell)
    this.#stopListening = () => this.record.listeners.delete(tell)
    this.open()
    tell()
  }

  open() {
    this.#form?.unmount()
    this.#isSaving = false
    this.#inSight = {}
    this.#own = new Set(this.#answered)
    this.#form = renderHook(
      (stored) => useRecordEdit<Fields>(`reply.${this.record.id}.${this.name}`, stored),
      {
        initialProps: this.#heard,
        wrapper: LocaleProvider,
      },
    )
  }

  type(field: keyof Fields, text: string) {
    if (!(field in this.edit.changes)) this.#seen.add(this.edit.fields[field])
    this.#own.add(text)
    act(() => this.edit.change({ [field]: text }))
    // Typing the stored text again is no change.
    this.typed[field] = this.edit.changes[field]
    this.#inSight[field] = this.typed[field]
  }

  undo() {
    this.typed = {}
    this.#inSight = {}
    this.#own.clear()
    act(() => void this.edit.undo())
  }

  save() {
    const form = this.#form
    if (this.#isSaving) return
    this.#isSaving = true
    const end = () => {
      if (form === this.#form) this.#isSaving = false
    }
    const write = (changes: Partial<Fields>, check: OverwriteCheck<Fields>) => this.#write(changes, check)
    const describe = (theirs: Partial<Fields>) => [this.name, ...Object.values(theirs)]
    act(() => void this.edit.save({ write, describe }).then(end, end))
  }

  async answer(theirs: string[]): Promise<boolean> {
    const page = this.#page
    this.isAsked = true
    const own = theirs.filter((text) => this.#own.has(text))
    this.record.faults.push(...own.map((text) => `asked about their own ${text}`))
    await wait(line.random() * 3000)
    await page.isStillThere()
    this.isAsked = false
    const isAgreed = happens(0.6) || !line.hasFaults
    if (isAgreed) for (const text of theirs) this.#seen.add(text)
    return isAgreed
  }

  /** Only this person writes into the field, so its text must never change back. */
  checkOwnField() {
    const shown = this.edit.fields[this.name]
    if ((this.#inSight[this.name] ?? shown) !== shown) this.record.faults.push(`${shown} comes back`)
  }

  /** A transaction, as in the database's client library: it retries if the record has changed since it was read. */
  async #write(changes: Partial<Fields>, check: OverwriteCheck<Fields>) {
    const page = this.#page
    for (;;) {
      await travel(0.05)
      const { version, fields } = this.record
      await page.isStillThere()
      check(fields)
      await travel(0.05)
      if (this.record.version !== version) continue
      this.#commit(changes)
      await travel(0.15)
      await page.isStillThere()
      for (const text of Object.values(changes)) this.#answered.add(text)
      return
    }
  }

  #commit(changes: Partial<Fields>) {
    const { record, name } = this
    const { both } = record.fields
    if (changes.both !== undefined && changes.both !== both) {
      const isOwn = both.startsWith(name)
      if (!isOwn && !this.#seen.has(both)) record.faults.push(`${name} has not seen ${both}`)
      if (isOwn && both > changes.both) record.faults.push(`${changes.both} comes back after ${both}`)
      record.history.add(changes.both)
    }
    record.fields = { ...record.fields, ...changes }
    record.version++
    for (const tell of record.listeners) tell()
  }
}

/** One random action. */
function goOn(device: Device, step: number) {
  const { name, edit } = device
  const deed = line.random()
  if (device.isAsked) {
    if (deed < 0.1) device.reload()
  } else if (deed < 0.25) device.type(name, `${name}${step}`)
  else if (deed < 0.3) device.type(name, edit.before[name])
  else if (deed < 0.5) device.type('both', `${name}${step}`)
  else if (deed < 0.85) device.save()
  else if (deed < 0.9) device.undo()
  else if (deed < 0.95) device.open()
  else device.reload()
}

async function editTogether(seed: number) {
  beginWith(seed)
  const record = new StoredRecord()
  const [one, other] = [new Device(record, 'a'), new Device(record, 'b')]
  const devices = [one, other]
  askConfirm.mockImplementation(({ items: [name, ...theirs] }) => (name === 'a' ? one : other).answer(theirs))
  await pass(1000)
  for (let step = 10; step < 40; step++) {
    goOn(happens(0.5) ? one : other, step)
    await passSome()
    for (const device of devices) device.checkOwnField()
  }
  for (const { typed, edit } of devices)
    if (typed.both !== undefined && !record.history.has(typed.both) && edit.changes.both !== typed.both)
      record.faults.push(`${typed.both} is lost`)

  line.hasFaults = false
  for (let round = 0; round < 5; round++) {
    await pass(45_000)
    for (const device of devices) if (device.edit.hasChanges) device.save()
  }
  const { fields, faults } = record
  return {
    faults,
    fields,
    shown: devices.map(({ edit }) => edit.fields),
    typed: { a: one.typed.a ?? fields.a, b: other.typed.b ?? fields.b },
    isUnsaved: hasUnsaved('saga'),
  }
}

test('whatever the line does, no word of a record is lost, none comes back, and nobody replaces what they have not seen', async () => {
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

/** Adds one entry after the other. Returns the resulting list. */
async function addEntries(seed: number) {
  beginWith(seed)
  const entries = new Map<string, string>()
  const faults: string[] = []
  let page = new Page()
  const open = () => renderHook(() => useFormDraft('entry', { words: '' })).result
  let form = open()
  let words = ''

  async function create(id: string, text: string) {
    const { isStillThere } = page
    await travel(0.1)
    if (!entries.has(id)) entries.set(id, text)
    await travel(0.2)
    await isStillThere()
  }
  const save = () =>
    act(() => void form.current.save((id, { sent }) => create(id, sent.words)).catch(() => {}))

  for (let step = 0; step < 30; step++) {
    const deed = line.random()
    if (deed < 0.4) {
      words = `Words ${step}`
      act(() => form.current.change({ words }))
    } else if (deed < 0.8) {
      if (form.current.fields.words) save()
    } else {
      cleanup()
      if (deed < 0.9) {
        page.isOpen = false
        page = new Page()
      }
      form = open()
    }
    await passSome()
    if (form.current.fields.words !== words && ![...entries.values()].includes(words))
      faults.push(`${words} is lost`)
  }
  line.hasFaults = false
  await pass(45_000)
  if (form.current.fields.words) save()
  await pass(45_000)
  return { faults, entries: [...entries.values()], words, left: form.current.fields.words }
}

test('whatever the line does, no new entry is lost, and none is made twice', async () => {
  for (let seed = 1; seed <= 150; seed++) {
    const { faults, entries, words, left } = await addEntries(seed)
    expect({ seed, faults, left, isThere: entries.includes(words), entries }).toEqual({
      seed,
      faults: [],
      left: '',
      isThere: true,
      entries: [...new Set(entries)],
    })
    // Entries that were typed over before they were saved are kept under `sent.…`.
    expect(unsavedNames('saga').filter((name) => !name.startsWith('sent.'))).toEqual([])
  }
}, 60_000)

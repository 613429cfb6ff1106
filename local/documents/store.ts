import { randomUUID } from 'node:crypto'
import type { Clock } from '../clock.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { checkEntries, MAX_STORED_ENTRIES } from './entries.ts'
import { FieldIndex, type KeyOf } from './fieldIndex.ts'
import { Journal, UnwritableDataError } from './journal.ts'
import { checkSize, MAX_STORED_BYTES } from './size.ts'
import { compareTimes } from './values.ts'
import { applyWrite, type Write, type WriteResult } from './writes.ts'

export interface Commit {
  time: string
  changes: DocumentChange[]
  results: WriteResult[]
}

type Listener = (commit: Commit) => void

/**
 * Returns writes that are added to the commit. Called before anything is stored. Writes that a trigger adds aren't
 * passed to other triggers.
 */
export type CommitTrigger = (changes: DocumentChange[]) => Write[]

type Staged = Map<string, DocumentChange>

/** A deleted document has only its `path`. */
type JournalEntry = { time: string; documents: ({ path: string } & Partial<StoredDocument>)[] }

export const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'))
export const idInPath = (path: string) => path.slice(path.lastIndexOf('/') + 1)

export const listChangedPaths = (changes: DocumentChange[]): Set<string> =>
  new Set(changes.flatMap(({ path }) => [path, parentOf(path)]))

/** How many of the latest changes are kept for clients that reconnect. */
const MAX_RECENT_CHANGES = 5000

export class DocumentStore {
  readonly #clock: Clock
  readonly #journal: Journal<JournalEntry> | undefined
  readonly #collections = new Map<string, Map<string, StoredDocument>>()
  /** Child paths by parent path, so that `descendants` finds nested collections without a scan. */
  readonly #childPaths = new Map<string, Set<string>>()
  readonly #indexes = new Map<string, Map<KeyOf, FieldIndex>>()
  readonly #listeners = new Set<Listener>()
  readonly #watchers = new Map<string, Set<Listener>>()
  readonly #triggers: CommitTrigger[] = []
  #lastTime = ''
  readonly #recentChanges: { time: string; change: DocumentChange }[] = []
  /** The time of the latest change that was dropped from `#recentChanges`. */
  #forgottenUntil = ''

  /**
   * Part of the resume tokens that listening clients get. A token of an earlier run is not accepted, because the
   * changes of that run are no longer in memory.
   */
  readonly runId = randomUUID()

  /** Without a file, all data is lost when the process ends. */
  constructor(clock: Clock, file?: string) {
    this.#clock = clock
    if (!file) return
    this.#journal = new Journal(file)
    let versions = 0
    for (const entry of this.#journal.read()) {
      this.#lastTime = entry.time
      versions += entry.documents.length
      for (const stored of entry.documents)
        this.#put(stored.path, stored.fields && (stored as StoredDocument))
    }
    const documents = [...this.#collections.values()].reduce((sum, { size }) => sum + size, 0)
    if (versions > 2 * documents) this.#compact(this.#journal)
  }

  get(path: string): StoredDocument | undefined {
    return this.#collections.get(parentOf(path))?.get(path)
  }

  collection(path: string): Iterable<StoredDocument> {
    return this.#collections.get(path)?.values() ?? []
  }

  /**
   * The documents directly in one collection for which `keyOf` returns this key. The first call builds an index for
   * `keyOf`, so all calls must pass the same function. With a `limit`, only that many are returned, usually the newest.
   */
  find(path: string, keyOf: KeyOf, key: string, limit = Infinity): StoredDocument[] {
    const found = Array.from(this.#indexOf(path, keyOf).find(key)).slice(-limit)
    return found.map((one) => this.get(one) as StoredDocument)
  }

  /** Like `find`, but reads one document at a time, for callers that may stop before the last. */
  *findEach(path: string, keyOf: KeyOf, key: string): Iterable<StoredDocument> {
    for (const one of this.#indexOf(path, keyOf).find(key)) yield this.get(one) as StoredDocument
  }

  *descendants(path: string): Iterable<StoredDocument> {
    yield* this.collection(path)
    for (const childPath of this.#childPaths.get(path) ?? []) yield* this.descendants(childPath)
  }

  *all(): Iterable<StoredDocument> {
    for (const documents of this.#collections.values()) yield* documents.values()
  }

  /** Applies all writes or none. `guard` may throw to refuse a change. */
  commit(writes: Write[], guard?: (change: DocumentChange) => void): Commit {
    const time = this.#nextTime()
    const now = this.#serverTimestamp(time)
    const stage = (write: Write, staged: Staged): WriteResult => {
      const path = write.path
      const stagedChange = staged.get(path)
      const current = stagedChange ? stagedChange.after : this.get(path)
      const { document, result } = applyWrite(write, current, time, now)
      staged.set(path, { path, before: stagedChange ? stagedChange.before : current, after: document })
      return result
    }
    const staged: Staged = new Map()
    const results = writes.map((write) => stage(write, staged))
    const requestedChanges = changesIn(staged)
    if (guard) for (const change of requestedChanges) guard(change)
    checkLimits(requestedChanges)
    const changes =
      requestedChanges.length > 0 ? this.#withTriggers(requestedChanges, staged, stage) : requestedChanges
    if (changes.length > 0) {
      this.#journal?.append({ time, documents: changes.map(({ path, after }) => after ?? { path }) })
      for (const { path, after } of changes) this.#put(path, after)
      this.#rememberChanges(time, changes)
    }
    const commit = { time, changes, results }
    for (const listener of [...this.#listeners, ...this.#watchersOf(changes)]) this.#notify(listener, commit)
    return commit
  }

  addCommitTrigger(trigger: CommitTrigger): void {
    this.#triggers.push(trigger)
  }

  onCommit(listener: Listener): () => void {
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }

  /** A listener that watches several paths is called once per commit. */
  watch(path: string, listener: Listener): void {
    const watchers = this.#watchers.get(path)
    if (watchers) watchers.add(listener)
    else this.#watchers.set(path, new Set([listener]))
  }

  unwatch(path: string, listener: Listener): void {
    const watchers = this.#watchers.get(path)
    watchers?.delete(listener)
    if (watchers?.size === 0) this.#watchers.delete(path)
  }

  /** All changes since a `readTime` of this run, or undefined if some of them have been dropped. */
  changesSince(time: string): DocumentChange[] | undefined {
    if (compareTimes(time, this.#forgottenUntil) < 0) return undefined
    return this.#recentChanges.filter((one) => compareTimes(one.time, time) > 0).map(({ change }) => change)
  }

  /** All later commits get a later time. */
  readTime(): string {
    return this.#nextTime()
  }

  close(): void {
    this.#journal?.close()
  }

  /** An error in a trigger must not prevent the commit. */
  #withTriggers(
    requestedChanges: DocumentChange[],
    staged: Staged,
    stage: (write: Write, staged: Staged) => void,
  ): DocumentChange[] {
    let all = staged
    for (const trigger of this.#triggers) {
      try {
        const writes = trigger(requestedChanges)
        if (writes.length === 0) continue
        const next = new Map(all)
        for (const write of writes) stage(write, next)
        checkLimits(changesIn(next))
        all = next
      } catch (error) {
        console.error('[local] A commit trigger failed', error)
      }
    }
    return changesIn(all)
  }

  #watchersOf(changes: DocumentChange[]): Set<Listener> {
    const watchers = [...listChangedPaths(changes)].map((path) => this.#watchers.get(path) ?? [])
    return new Set(watchers.flatMap((some) => [...some]))
  }

  #rememberChanges(time: string, changes: DocumentChange[]): void {
    for (const change of changes) this.#recentChanges.push({ time, change })
    const forgotten = this.#recentChanges.splice(0, this.#recentChanges.length - MAX_RECENT_CHANGES)
    this.#forgottenUntil = forgotten.at(-1)?.time ?? this.#forgottenUntil
  }

  /** Logs errors of the listener, since the commit is already stored. */
  #notify(listener: Listener, commit: Commit): void {
    try {
      listener(commit)
    } catch (error) {
      console.error('[local] A listener failed', error)
    }
  }

  /** Removes old versions from the journal. If the new file can't be written, they stay. */
  #compact(journal: Journal<JournalEntry>): void {
    try {
      journal.rewrite(this.#snapshot())
    } catch (error) {
      if (!(error instanceof UnwritableDataError)) throw error
    }
  }

  /** The first entry keeps the latest commit time, even if there are no documents. */
  *#snapshot(): Iterable<JournalEntry> {
    yield { time: this.#lastTime, documents: [] }
    for (const document of this.all()) yield { time: this.#lastTime, documents: [document] }
  }

  #put(path: string, document: StoredDocument | undefined): void {
    const parent = parentOf(path)
    for (const index of this.#indexes.get(parent)?.values() ?? []) {
      index.update(path, this.get(path)?.fields, document?.fields)
    }
    if (!document) {
      this.#collections.get(parent)?.delete(path)
      return
    }
    const siblings = this.#collections.get(parent)
    if (siblings) {
      siblings.set(path, document)
      return
    }
    this.#collections.set(parent, new Map([[path, document]]))
    this.#registerCollection(parent)
  }

  #registerCollection(path: string): void {
    if (!path.includes('/')) return
    const parent = parentOf(path)
    const childPaths = this.#childPaths.get(parent)
    childPaths?.add(path)
    if (childPaths) return
    this.#childPaths.set(parent, new Set([path]))
    this.#registerCollection(parent)
  }

  #indexOf(collection: string, keyOf: KeyOf): FieldIndex {
    const indexes = this.#indexes.get(collection) ?? new Map<KeyOf, FieldIndex>()
    const existingIndex = indexes.get(keyOf)
    if (existingIndex) return existingIndex
    const index = new FieldIndex(keyOf)
    for (const { path, fields } of this.collection(collection)) index.update(path, undefined, fields)
    this.#indexes.set(collection, indexes.set(keyOf, index))
    return index
  }

  /** Each commit time is at least a microsecond later than the last, even if the clock was set back. */
  #nextTime(): string {
    const now = formatTime(this.#clock.now())
    this.#lastTime = compareTimes(now, this.#lastTime) > 0 ? now : addMicrosecond(this.#lastTime)
    return this.#lastTime
  }

  /**
   * The value of `serverTimestamp()` in a commit. After the clock was set back, commit times may run far ahead of it.
   * Then the clock's time is used.
   */
  #serverTimestamp(time: string): string {
    const now = this.#clock.now()
    return compareTimes(time, formatTime(now + 1000)) > 0 ? formatTime(now) : time
  }
}

const changesIn = (staged: Staged): DocumentChange[] =>
  [...staged.values()].filter(({ before, after }) => before !== after)

function checkLimits(changes: DocumentChange[]): void {
  for (const change of changes) {
    checkSize(change, MAX_STORED_BYTES)
    checkEntries(change, MAX_STORED_ENTRIES)
  }
}

const formatTime = (ms: number): string => new Date(ms).toISOString().replace('Z', '000Z')

function addMicrosecond(time: string): string {
  const micros = Number(time.slice(23, 26)) + 1
  if (micros < 1000) return `${time.slice(0, 23)}${String(micros).padStart(3, '0')}Z`
  return formatTime(Date.parse(`${time.slice(0, 23)}Z`) + 1)
}

import { randomUUID } from 'node:crypto'
import type { Clock } from '../clock.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { checkEntries, heldBy, MAX_STORED_ENTRIES } from './entries.ts'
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
 * A trigger: adds writes of its own to somebody's commit, and so must be quick. It sees what changes before anything
 * is stored, and reads everything else as it was. Nobody follows what it adds.
 */
export type Follower = (changes: DocumentChange[]) => Write[]

/** What a commit has made of each document so far. */
type Staged = Map<string, DocumentChange>

type JournalEntry = { time: string; documents: ({ path: string } & Partial<StoredDocument>)[] }

export const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'))
export const idInPath = (path: string) => path.slice(path.lastIndexOf('/') + 1)

/** The paths of the changed documents and of their collections. */
export const touchedBy = (changes: DocumentChange[]): Set<string> =>
  new Set(changes.flatMap(({ path }) => [path, parentOf(path)]))

/** How many of the latest changes are kept for clients that come back, and how much they may hold. */
const KEPT_CHANGES = 5000
const KEPT_BYTES = 30_000_000

/** Every document of the local database: in memory for reading, in a journal for the next start. */
export class DocumentStore {
  readonly #clock: Clock
  readonly #journal: Journal<JournalEntry> | undefined
  readonly #collections = new Map<string, Map<string, StoredDocument>>()
  /** What lies right under each document and collection that has a collection further down. */
  readonly #branches = new Map<string, Set<string>>()
  readonly #indexes = new Map<string, Map<KeyOf, FieldIndex>>()
  readonly #listeners = new Set<Listener>()
  readonly #watchers = new Map<string, Set<Listener>>()
  readonly #followers: Follower[] = []
  #lastTime = ''
  readonly #latest: { time: string; change: DocumentChange; size: number }[] = []
  #latestSize = 0
  /** The changes until then are not kept. */
  #keptFrom = ''

  /** Names this run: another one's times say nothing about what has changed since. */
  readonly run = randomUUID()

  /** Without a file nothing outlives the process. */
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

  /** The documents right inside one collection, in no particular order. */
  collection(path: string): Iterable<StoredDocument> {
    return this.#collections.get(path)?.values() ?? []
  }

  /**
   * The documents right inside one collection that have a key. The first question for a `keyOf` reads all of them, so
   * everybody who asks has to bring the same function. `most`: how many of the newest are enough.
   */
  find(path: string, keyOf: KeyOf, key: string, most = Infinity): StoredDocument[] {
    const found = Array.from(this.#indexOf(path, keyOf).find(key)).slice(-most)
    return found.map((one) => this.get(one) as StoredDocument)
  }

  /** The same one by one, for whoever needs only the first of many. */
  *findEach(path: string, keyOf: KeyOf, key: string): Iterable<StoredDocument> {
    for (const one of this.#indexOf(path, keyOf).find(key)) yield this.get(one) as StoredDocument
  }

  /** Everything under a document or a collection, however deep. */
  *below(path: string): Iterable<StoredDocument> {
    yield* this.collection(path)
    for (const branch of this.#branches.get(path) ?? []) yield* this.below(branch)
  }

  *all(): Iterable<StoredDocument> {
    for (const documents of this.#collections.values()) yield* documents.values()
  }

  /** Applies all writes or none. `guard` sees each change before anything is stored and may throw. */
  commit(writes: Write[], guard?: (change: DocumentChange) => void): Commit {
    const time = this.#nextTime()
    const now = this.#noted(time)
    const stage = (write: Write, staged: Staged): WriteResult => {
      const path = write.path
      const earlier = staged.get(path)
      const current = earlier ? earlier.after : this.get(path)
      const { document, result } = applyWrite(write, current, time, now)
      staged.set(path, { path, before: earlier ? earlier.before : current, after: document })
      return result
    }
    const staged: Staged = new Map()
    const results = writes.map((write) => stage(write, staged))
    const asked = changesIn(staged)
    if (guard) for (const change of asked) guard(change)
    checkLimits(asked)
    const changes = asked.length > 0 ? this.#withFollowers(asked, staged, stage) : asked
    if (changes.length > 0) {
      this.#journal?.append({ time, documents: changes.map(({ path, after }) => after ?? { path }) })
      for (const { path, after } of changes) this.#put(path, after)
      this.#keep(time, changes)
    }
    const commit = { time, changes, results }
    for (const listener of [...this.#listeners, ...this.#watchersOf(changes)]) this.#tell(listener, commit)
    return commit
  }

  /** From now on it adds to every commit. */
  addFollower(follower: Follower): void {
    this.#followers.push(follower)
  }

  /** Tells of every commit, in order. Returns the function that stops it. */
  onCommit(listener: Listener): () => void {
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }

  /** Tells of the commits that touch a document or collection, each once, however many of them a listener watches. */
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

  /** All that has changed since a time that `readTime` gave in this run; nothing where that is not known any more. */
  changesSince(time: string): DocumentChange[] | undefined {
    if (compareTimes(time, this.#keptFrom) < 0) return undefined
    return this.#latest.filter((one) => compareTimes(one.time, time) > 0).map(({ change }) => change)
  }

  /** A time that no later commit will carry. */
  readTime(): string {
    return this.#nextTime()
  }

  close(): void {
    this.#journal?.close()
  }

  /** Whatever a follower makes of it, what was asked for is stored. */
  #withFollowers(
    asked: DocumentChange[],
    staged: Staged,
    stage: (write: Write, staged: Staged) => void,
  ): DocumentChange[] {
    let all = staged
    for (const follower of this.#followers) {
      try {
        const writes = follower(asked)
        if (writes.length === 0) continue
        const next = new Map(all)
        for (const write of writes) stage(write, next)
        checkLimits(changesIn(next))
        all = next
      } catch (error) {
        console.error('[local] A follower failed', error)
      }
    }
    return changesIn(all)
  }

  #watchersOf(changes: DocumentChange[]): Set<Listener> {
    const watchers = [...touchedBy(changes)].map((path) => this.#watchers.get(path) ?? [])
    return new Set(watchers.flatMap((some) => [...some]))
  }

  #keep(time: string, changes: DocumentChange[]): void {
    for (const change of changes) {
      const { before, after } = change
      const size = (before ? heldBy(before) : 0) + (after ? heldBy(after) : 0)
      this.#latest.push({ time, change, size })
      this.#latestSize += size
    }
    while (this.#latest.length > KEPT_CHANGES || this.#latestSize > KEPT_BYTES) {
      const forgotten = this.#latest.shift()
      this.#latestSize -= forgotten?.size ?? 0
      this.#keptFrom = forgotten?.time ?? this.#keptFrom
    }
  }

  /** Whatever a listener makes of it, the commit is stored. */
  #tell(listener: Listener, commit: Commit): void {
    try {
      listener(commit)
    } catch (error) {
      console.error('[local] A listener failed', error)
    }
  }

  /** Drops the versions that are no longer current. Where the disk has no room for that, they stay. */
  #compact(journal: Journal<JournalEntry>): void {
    try {
      journal.rewrite(this.#snapshot())
    } catch (error) {
      if (!(error instanceof UnwritableDataError)) throw error
    }
  }

  /** The first entry keeps the time, also when there are no documents. */
  *#snapshot(): Iterable<JournalEntry> {
    yield { time: this.#lastTime, documents: [] }
    for (const document of this.all()) yield { time: this.#lastTime, documents: [document] }
  }

  #put(path: string, document: StoredDocument | undefined): void {
    const parent = parentOf(path)
    for (const index of this.#indexes.get(parent)?.values() ?? []) {
      index.change(path, this.get(path)?.fields, document?.fields)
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
    this.#branchTo(parent)
  }

  #branchTo(path: string): void {
    if (!path.includes('/')) return
    const parent = parentOf(path)
    const branches = this.#branches.get(parent)
    branches?.add(path)
    if (branches) return
    this.#branches.set(parent, new Set([path]))
    this.#branchTo(parent)
  }

  #indexOf(collection: string, keyOf: KeyOf): FieldIndex {
    const indexes = this.#indexes.get(collection) ?? new Map<KeyOf, FieldIndex>()
    const known = indexes.get(keyOf)
    if (known) return known
    const index = new FieldIndex(keyOf)
    for (const { path, fields } of this.collection(collection)) index.change(path, undefined, fields)
    this.#indexes.set(collection, indexes.set(keyOf, index))
    return index
  }

  /** Commit times always rise, by at least a microsecond, whatever the clock does. */
  #nextTime(): string {
    const now = timeOf(this.#clock.now())
    this.#lastTime = compareTimes(now, this.#lastTime) > 0 ? now : addMicrosecond(this.#lastTime)
    return this.#lastTime
  }

  /** What a field notes of a commit's time, which keeps the order. After the clock was put back, it is the clock's. */
  #noted(time: string): string {
    const now = this.#clock.now()
    return compareTimes(time, timeOf(now + 1000)) > 0 ? timeOf(now) : time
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

const timeOf = (ms: number): string => new Date(ms).toISOString().replace('Z', '000Z')

function addMicrosecond(time: string): string {
  const micros = Number(time.slice(23, 26)) + 1
  if (micros < 1000) return `${time.slice(0, 23)}${String(micros).padStart(3, '0')}Z`
  return timeOf(Date.parse(`${time.slice(0, 23)}Z`) + 1)
}

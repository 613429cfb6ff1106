import { randomBytes } from 'node:crypto'
import { collectionIn, pathIn } from '../../shared/recordPath.ts'
import { type CollectionName, RECORDS, type RecordName, type RecordOf } from '../../shared/records.ts'
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import { heldBy } from './entries.ts'
import type { KeyOf } from './fieldIndex.ts'
import { type DocumentStore, type Follower, idInPath } from './store.ts'
import { decode, decodeFields, encode, encodeFields, type Fields } from './values.ts'
import { getField, type Write } from './writes.ts'

/** What somebody was at work on belongs to a workspace that has been deleted meanwhile. */
export class GoneError extends StatusError {
  constructor() {
    super('NOT_FOUND', 'This workspace has been deleted.', { reason: 'workspace_gone' })
  }
}

export type RecordData = Record<string, unknown>

/** What lies in a workspace and has a normaliser. */
type RecordIn = RecordName & CollectionName

/** Looks at a document as it is stored, which is quick. */
export type IsWanted = (id: string, fields: Fields) => unknown

/** More than a business writes in years, and read in the time that others don't notice. */
const MOST_AT_ONCE = 1000
const MOST_BYTES_AT_ONCE = 5_000_000

/**
 * Documents as plain objects, for the backend's own code. Nobody's rights are checked here. What is left of a workspace
 * that has been deleted is there for nobody, and nothing can be added to it.
 */
export class Records {
  readonly #store: DocumentStore

  constructor(store: DocumentStore) {
    this.#store = store
  }

  /** A record as it is stored. Whatever has a normaliser is read by `read`, since others may have written anything. */
  get<T = RecordData>(path: string): T | undefined {
    const document = this.hasHome(path) ? this.#store.get(path) : undefined
    return document && (decodeFields(document.fields) as T)
  }

  /** A record as its normaliser makes it; undefined where there is none. */
  read<Name extends RecordName>(name: Name, path: string): RecordOf<Name> | undefined {
    const stored = this.get(path)
    return stored && normalized(name, stored, idInPath(path))
  }

  /** For records that say as much when they are missing as when they are empty. */
  readOrEmpty<Name extends RecordName>(name: Name, path: string): RecordOf<Name> {
    return normalized(name, this.get(path), idInPath(path))
  }

  /** `read`, for whoever has no path but an id. `parent` is what the record lies in: the workspace, or a record of it. */
  readIn<Name extends RecordIn>(
    parent: string,
    name: Name,
    id: string | null | undefined,
  ): RecordOf<Name> | undefined {
    return this.read(name, pathIn(parent, name, id))
  }

  /** All records of a collection, as their normaliser makes them. Where a workspace may have thousands, `newestIn`. */
  listIn<Name extends RecordIn>(parent: string, name: Name, isWanted?: IsWanted): RecordOf<Name>[] {
    return this.list(collectionIn(parent, name), isWanted).map((one) => normalized(name, one, one.id))
  }

  /** Those that `newest` gives, as their normaliser makes them. */
  newestIn<Name extends RecordIn>(
    parent: string,
    name: Name,
    isWanted?: IsWanted,
    most?: number,
  ): RecordOf<Name>[] {
    return this.newest(collectionIn(parent, name), isWanted, most).map((one) => normalized(name, one, one.id))
  }

  has(path: string): boolean {
    return this.hasHome(path) && this.#store.get(path) !== undefined
  }

  /** One field of a document, by the names on the way to it. However much the others hold, nobody waits for them. */
  field(path: string, ...names: string[]): unknown {
    const document = this.hasHome(path) ? this.#store.get(path) : undefined
    const value = document && getField(document.fields, names)
    return value && decode(value)
  }

  /** All documents of a collection, as they are stored. Where it is large, `isWanted` saves reading the rest. */
  list<T = RecordData>(collection: string, isWanted?: IsWanted): (T & { id: string })[] {
    return this.#wanted(collection, isWanted).map(plain<T>)
  }

  /** Their ids alone. */
  ids(collection: string, isWanted?: IsWanted): string[] {
    return this.#wanted(collection, isWanted).map(({ path }) => idInPath(path))
  }

  /**
   * `list`, for a collection that a workspace may fill without end, with what its people write or import: no more than
   * anybody would miss, the oldest first.
   */
  newest<T = RecordData>(
    collection: string,
    isWanted?: IsWanted,
    most = MOST_AT_ONCE,
  ): (T & { id: string })[] {
    return readAtOnce(this.#wanted(collection, isWanted).slice(-most)).map(plain<T>)
  }

  /**
   * The documents of a collection that have a key, however large it is. Everybody brings the same `keyOf`. Where many may
   * have the same one, `most` says how many of the newest are enough.
   */
  find<T = RecordData>(collection: string, keyOf: KeyOf, key: string, most?: number): (T & { id: string })[] {
    if (!this.hasHome(collection)) return []
    const found = this.#store.find(collection, keyOf, key, most)
    return (most ? readAtOnce(found) : found).map(plain<T>)
  }

  /** The ids of the same documents, which are not read. */
  findIds(collection: string, keyOf: KeyOf, key: string): string[] {
    return this.hasHome(collection)
      ? this.#store.find(collection, keyOf, key).map(({ path }) => idInPath(path))
      : []
  }

  #wanted(collection: string, isWanted?: IsWanted): StoredDocument[] {
    if (!this.hasHome(collection)) return []
    const all = this.#store.collection(collection)
    if (!isWanted) return Array.from(all)
    const wanted: StoredDocument[] = []
    for (const document of all) if (isWanted(idInPath(document.path), document.fields)) wanted.push(document)
    return wanted
  }

  /** Puts the whole document, replacing what was there. */
  set(path: string, data: RecordData): void {
    this.commit([setRecord(path, data)])
  }

  /** Sets only the given fields; an undefined one is left as it is. */
  merge(path: string, data: RecordData): void {
    this.commit([mergeRecord(path, data)])
  }

  remove(path: string): void {
    this.commit([{ path, delete: true }])
  }

  /** Removes the documents and everything under them, all at once. */
  removeTree(...paths: string[]): void {
    const below = paths.flatMap((path) => Array.from(this.#store.below(path), (document) => document.path))
    this.commit([...paths, ...below].map((one) => ({ path: one, delete: true })))
  }

  /** All of it or nothing. */
  commit(writes: Write[]): void {
    for (const write of writes) {
      if (!write.delete && !this.hasHome(write.path, writes)) throw new GoneError()
    }
    this.#store.commit(writes)
  }

  /** Lets somebody add to every commit, but nothing to a workspace that is gone once it is stored. */
  addFollower(follower: Follower): void {
    this.#store.addFollower((changes) => {
      const writes = follower(changes)
      const changed = new Map(writes.length > 0 ? changes.map(({ path, after }) => [path, after]) : [])
      return writes.filter(({ path, ...write }) => {
        const workspace = workspaceOf(path)
        return write.delete || (changed.has(workspace) ? changed.get(workspace) : this.hasHome(path))
      })
    })
  }

  /** Whether the workspace that something belongs to is there, or comes with these writes. */
  hasHome(path: string, writes: Write[] = []): boolean {
    if (!path.startsWith('workspaces/')) return true
    const workspace = workspaceOf(path)
    if (this.#store.get(workspace)) return true
    return writes.some((write) => write.path === workspace && write.fields !== undefined && !write.mask)
  }
}

const normalized = <Name extends RecordName>(name: Name, stored: unknown, id: string) =>
  (RECORDS[name] as (stored: unknown, id: string) => RecordOf<Name>)(stored, id)

/** Without the older ones, where all of them hold too much. */
function readAtOnce(documents: StoredDocument[]): StoredDocument[] {
  let bytes = 0
  const tooMuch = documents.findLastIndex((document) => {
    bytes += heldBy(document)
    return bytes > MOST_BYTES_AT_ONCE
  })
  return documents.slice(tooMuch + 1)
}

const plain = <T>({ path, fields }: StoredDocument): T & { id: string } =>
  Object.assign(decodeFields(fields) as T & { id: string }, { id: idInPath(path) })

export const setRecord = (path: string, data: RecordData): Write => ({ path, fields: encodeFields(data) })

/** Sets only the given fields. One that is undefined stays as it is; `fieldsWrite` removes it. */
export function mergeRecord(path: string, data: RecordData): Write {
  const fields = encodeFields(data)
  return { path, fields, mask: Object.keys(fields).map(quoted) }
}

/** Sets single fields, however deep they lie; an undefined value removes its field. */
export function patchRecord(path: string, changes: readonly { path: string[]; value: unknown }[]): Write {
  const data = emptyMap()
  for (const { path: names, value } of changes) {
    let map = data
    for (const name of names.slice(0, -1)) {
      map[name] ??= emptyMap()
      map = map[name] as RecordData
    }
    map[names.at(-1) as string] = value
  }
  return {
    path,
    fields: encodeFields(data),
    mask: changes.map(({ path: names }) => names.map(quoted).join('.')),
  }
}

/** The same for fields of the record itself: one that is undefined is removed, where `mergeRecord` leaves it. */
export const fieldsWrite = (path: string, fields: object): Write =>
  patchRecord(
    path,
    Object.entries(fields).map(([name, value]) => ({ path: [name], value })),
  )

/** Adds to numbers, however deep they lie; a missing one counts as 0. */
export const addToRecord = (path: string, changes: readonly { path: string[]; by: number }[]): Write => ({
  path,
  transforms: changes.map(({ path: names, by }) => ({
    fieldPath: names.map(quoted).join('.'),
    increment: encode(by),
  })),
})

/** Adds to the counts of a record; nothing where there is nothing to add. */
export function countWrites(path: string, counts: Record<string, number | undefined>): Write[] {
  const added = Object.entries(counts).flatMap(([name, by]) => (by ? { path: [name], by } : []))
  return added.length > 0 ? [addToRecord(path, added)] : []
}

/** Without a prototype: any name is a name like any other. */
const emptyMap = (): RecordData => Object.create(null)

const quoted = (name: string) => `\`${name.replace(/[\\`]/g, '\\$&')}\``

/** The workspace's own document, for any record in it. */
export const workspaceOf = (path: string): string => path.split('/').slice(0, 2).join('/')

/** Fits the paths of a collection's records, in whatever workspace they lie. */
export const anyPathOf = (name: CollectionName): RegExp =>
  new RegExp(`^workspaces/[^/]+/${name.replaceAll('/', '/[^/]+/')}/[^/]+$`)

const ID_ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

/** A new document id, of the form that the database's clients make. */
export function newId(): string {
  let id = ''
  while (id.length < 20) {
    for (const byte of randomBytes(30)) if (byte < 248 && id.length < 20) id += ID_ALPHABET[byte % 62]
  }
  return id
}

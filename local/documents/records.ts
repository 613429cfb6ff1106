import { randomBytes } from 'node:crypto'
import { collectionPath, recordPath } from '../../shared/recordPath.ts'
import { type CollectionName, RECORDS, type RecordName, type RecordOf } from '../../shared/records.ts'
import { StatusError } from '../status.ts'
import type { StoredDocument } from './document.ts'
import type { KeyOf } from './fieldIndex.ts'
import { type CommitTrigger, type DocumentStore, idInPath } from './store.ts'
import { decode, decodeFields, encode, encodeFields, type Fields } from './values.ts'
import { getField, type Write } from './writes.ts'

export class GoneError extends StatusError {
  constructor() {
    super('NOT_FOUND', 'This workspace has been deleted.', { reason: 'workspace_gone' })
  }
}

export type RecordData = Record<string, unknown>

type RecordIn = RecordName & CollectionName

/** Gets the encoded fields, because decoding every document would be slow. Any truthy result keeps the document. */
export type DocumentFilter = (id: string, fields: Fields) => unknown

/** `newest` returns no more documents than this by default. */
const MAX_RECORDS = 1000

/**
 * Documents as plain objects. Checks no permissions. In a deleted workspace, nothing is found, and writing anything but
 * a deletion throws a `GoneError`.
 */
export class Records {
  readonly #store: DocumentStore

  constructor(store: DocumentStore) {
    this.#store = store
  }

  /** Not normalised. Use `read` for the records in `RECORDS`, since clients may have written anything. */
  get<T = RecordData>(path: string): T | undefined {
    const document = this.hasWorkspace(path) ? this.#store.get(path) : undefined
    return document && (decodeFields(document.fields) as T)
  }

  read<Name extends RecordName>(name: Name, path: string): RecordOf<Name> | undefined {
    const stored = this.get(path)
    return stored && normalize(name, stored, idInPath(path))
  }

  readOrEmpty<Name extends RecordName>(name: Name, path: string): RecordOf<Name> {
    return normalize(name, this.get(path), idInPath(path))
  }

  /** `parent` is the path of a workspace, or of a record in it. */
  readIn<Name extends RecordIn>(
    parent: string,
    name: Name,
    id: string | null | undefined,
  ): RecordOf<Name> | undefined {
    return this.read(name, recordPath(parent, name, id))
  }

  /** Use `newestIn` where a workspace may have thousands of records. */
  listIn<Name extends RecordIn>(parent: string, name: Name, filter?: DocumentFilter): RecordOf<Name>[] {
    return this.list(collectionPath(parent, name), filter).map((one) => normalize(name, one, one.id))
  }

  newestIn<Name extends RecordIn>(
    parent: string,
    name: Name,
    filter?: DocumentFilter,
    limit?: number,
  ): RecordOf<Name>[] {
    return this.newest(collectionPath(parent, name), filter, limit).map((one) => normalize(name, one, one.id))
  }

  has(path: string): boolean {
    return this.hasWorkspace(path) && this.#store.get(path) !== undefined
  }

  /** Fast for long records, since only this field is decoded. `names` leads to a field at any depth. */
  field(path: string, ...names: string[]): unknown {
    const document = this.hasWorkspace(path) ? this.#store.get(path) : undefined
    const value = document && getField(document.fields, names)
    return value && decode(value)
  }

  /** Not normalised. In a large collection, pass a `filter`, so that only the matching documents are decoded. */
  list<T = RecordData>(collection: string, filter?: DocumentFilter): (T & { id: string })[] {
    return this.#listDocuments(collection, filter).map(toPlainRecord<T>)
  }

  ids(collection: string, filter?: DocumentFilter): string[] {
    return this.#listDocuments(collection, filter).map(({ path }) => idInPath(path))
  }

  /**
   * Like `list`, but for a collection that may grow without limit. Returns only the documents that were created last,
   * in the order of their creation.
   */
  newest<T = RecordData>(
    collection: string,
    filter?: DocumentFilter,
    limit = MAX_RECORDS,
  ): (T & { id: string })[] {
    return this.#listDocuments(collection, filter)
      .slice(-limit)
      .map(toPlainRecord<T>)
  }

  /**
   * The documents for which `keyOf` returns this key. The first call builds an index for the function `keyOf`, so pass
   * the same function each time, not a new one. With a `limit`, only that many are returned, usually the newest.
   */
  find<T = RecordData>(
    collection: string,
    keyOf: KeyOf,
    key: string,
    limit?: number,
  ): (T & { id: string })[] {
    if (!this.hasWorkspace(collection)) return []
    return this.#store.find(collection, keyOf, key, limit).map(toPlainRecord<T>)
  }

  findIds(collection: string, keyOf: KeyOf, key: string): string[] {
    return this.hasWorkspace(collection)
      ? this.#store.find(collection, keyOf, key).map(({ path }) => idInPath(path))
      : []
  }

  #listDocuments(collection: string, filter?: DocumentFilter): StoredDocument[] {
    if (!this.hasWorkspace(collection)) return []
    const all = this.#store.collection(collection)
    if (!filter) return Array.from(all)
    const matches: StoredDocument[] = []
    for (const document of all) if (filter(idInPath(document.path), document.fields)) matches.push(document)
    return matches
  }

  set(path: string, data: RecordData): void {
    this.commit([setRecord(path, data)])
  }

  /** Sets only the given fields. An undefined one stays as it is. */
  merge(path: string, data: RecordData): void {
    this.commit([mergeRecord(path, data)])
  }

  remove(path: string): void {
    this.commit([{ path, delete: true }])
  }

  removeTree(...paths: string[]): void {
    const descendantPaths = paths.flatMap((path) =>
      Array.from(this.#store.descendants(path), (document) => document.path),
    )
    this.commit([...paths, ...descendantPaths].map((one) => ({ path: one, delete: true })))
  }

  commit(writes: Write[]): void {
    for (const write of writes) {
      if (!write.delete && !this.hasWorkspace(write.path, writes)) throw new GoneError()
    }
    this.#store.commit(writes)
  }

  /** Drops the trigger's writes in a deleted workspace, except deletions. */
  addCommitTrigger(trigger: CommitTrigger): void {
    this.#store.addCommitTrigger((changes) => {
      const writes = trigger(changes)
      const changed = new Map(writes.length > 0 ? changes.map(({ path, after }) => [path, after]) : [])
      return writes.filter(({ path, ...write }) => {
        const workspace = workspaceOf(path)
        return write.delete || (changed.has(workspace) ? changed.get(workspace) : this.hasWorkspace(path))
      })
    })
  }

  /**
   * Whether the workspace that a path lies in exists, or is created by these writes. True for paths outside workspaces.
   */
  hasWorkspace(path: string, writes: Write[] = []): boolean {
    if (!path.startsWith('workspaces/')) return true
    const workspace = workspaceOf(path)
    if (this.#store.get(workspace)) return true
    return writes.some((write) => write.path === workspace && write.fields !== undefined && !write.mask)
  }
}

const normalize = <Name extends RecordName>(name: Name, stored: unknown, id: string) =>
  (RECORDS[name] as (stored: unknown, id: string) => RecordOf<Name>)(stored, id)

const toPlainRecord = <T>({ path, fields }: StoredDocument): T & { id: string } =>
  Object.assign(decodeFields(fields) as T & { id: string }, { id: idInPath(path) })

export const setRecord = (path: string, data: RecordData): Write => ({ path, fields: encodeFields(data) })

/** Sets only the given fields. An undefined one stays as it is, while `patchFields` removes it. */
export function mergeRecord(path: string, data: RecordData): Write {
  const fields = encodeFields(data)
  return { path, fields, mask: Object.keys(fields).map(quoteName) }
}

/** Sets single fields at any depth. An undefined value removes its field. */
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
    mask: changes.map(({ path: names }) => names.map(quoteName).join('.')),
  }
}

/** An undefined field is removed, while `mergeRecord` leaves it as it is. */
export const patchFields = (path: string, fields: object): Write =>
  patchRecord(
    path,
    Object.entries(fields).map(([name, value]) => ({ path: [name], value })),
  )

export const incrementRecord = (path: string, changes: readonly { path: string[]; by: number }[]): Write => ({
  path,
  transforms: changes.map(({ path: names, by }) => ({
    fieldPath: names.map(quoteName).join('.'),
    increment: encode(by),
  })),
})

export function incrementWrites(path: string, counts: Record<string, number | undefined>): Write[] {
  const added = Object.entries(counts).flatMap(([name, by]) => (by ? { path: [name], by } : []))
  return added.length > 0 ? [incrementRecord(path, added)] : []
}

/** Without a prototype, a field can have any name, even `constructor`. */
const emptyMap = (): RecordData => Object.create(null)

const quoteName = (name: string) => `\`${name.replace(/[\\`]/g, '\\$&')}\``

/** Returns the path of the workspace, such as `workspaces/w1`, not its id. */
export const workspaceOf = (path: string): string => path.split('/').slice(0, 2).join('/')

export const pathPatternOf = (name: CollectionName): RegExp =>
  new RegExp(`^workspaces/[^/]+/${name.replaceAll('/', '/[^/]+/')}/[^/]+$`)

const ID_ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

export function newId(): string {
  let id = ''
  while (id.length < 20) {
    // Bytes from 248 are skipped: 248 is a multiple of 62, so all characters are equally likely.
    for (const byte of randomBytes(30)) if (byte < 248 && id.length < 20) id += ID_ALPHABET[byte % 62]
  }
  return id
}

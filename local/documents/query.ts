/*
 * Checks a structured query once, when it is constructed, and then finds the stored documents that
 * it selects. `run` takes candidates from the store, keeps those that `matches` accepts, sorts
 * them and cuts out the part given by offset and limit. The sort order ties everything together:
 * it decides which documents take part, how they are compared, and which field each value of a
 * cursor belongs to. It therefore has to be complete before the cursors are checked.
 */
import type { StoredDocument } from './document.ts'
import { compileFilter, type FieldReader, type FieldReference, type Filter, requireValid } from './filter.ts'
import { requireIndex } from './indexes.ts'
import type { Selection } from './LiveView.ts'
import { type DocumentStore, idInPath, parentOf } from './store.ts'
import { comparePaths, compareText, compareValues, type Value } from './values.ts'
import { isObject, isValue } from './wellFormed.ts'
import { getField, parseFieldPath } from './writes.ts'

interface Cursor {
  values?: Value[]
  /** Whether the cursor lies before the documents with these values, or after them. */
  before?: boolean
}

export interface StructuredQuery {
  from?: { collectionId?: string; allDescendants?: boolean }[]
  where?: Filter
  orderBy?: { field: FieldReference; direction?: 'ASCENDING' | 'DESCENDING' }[]
  startAt?: Cursor
  endAt?: Cursor
  offset?: number
  limit?: number | { value: number }
}

interface SortField {
  path: string[]
  descending: boolean
}

const NAME = '__name__'
const MAX_ORDERS = 100

function pathOfField(field: unknown): string[] {
  return parseFieldPath((isObject(field) ? field.fieldPath : undefined) as string)
}

/**
 * `Infinity` stands for no limit. Negative numbers, fractions and `NaN` are refused.
 */
function requireCount(count: unknown): number {
  const isCount = count === Infinity || (Number.isSafeInteger(count) && (count as number) >= 0)
  requireValid(isCount, "A query's offset and limit are whole numbers.")
  return count as number
}

export class DocumentQuery implements Selection {
  readonly collectionId: string
  readonly allDescendants: boolean
  readonly #query: StructuredQuery
  readonly #parent: string
  readonly #root: string
  readonly #offset: number
  readonly #limit: number
  readonly #order: SortField[]
  readonly #comparePaths: (a: string, b: string) => number
  readonly #passes: (document: StoredDocument) => boolean
  readonly #startAt: Cursor | undefined
  readonly #endAt: Cursor | undefined

  /** `root` is the start of a document's full name: `projects/…/databases/(default)/documents/`. */
  constructor(parent: string, query: StructuredQuery, root: string) {
    requireValid(isObject(query), 'There is no query.')
    const { from, where, orderBy = [], startAt, endAt, offset = 0, limit } = query
    const { collectionId, allDescendants } = (Array.isArray(from) && isObject(from[0]) && from[0]) || {}
    requireValid(
      typeof collectionId === 'string' && /^[^/]+$/.test(collectionId),
      'A query names one collection.',
    )
    this.#query = query
    this.#parent = parent
    this.#root = root
    this.collectionId = collectionId as string
    this.allDescendants = allDescendants === true
    this.#offset = requireCount(offset)
    // `5` and `{ value: 5 }` both mean 5, an object without a value means 0, and a missing limit
    // means no limit.
    this.#limit = requireCount((isObject(limit) ? (limit.value ?? 0) : limit) ?? Infinity)
    requireValid(
      Array.isArray(orderBy) && orderBy.length <= MAX_ORDERS,
      "The query's order can't be understood.",
    )
    // The entries come unchecked from the query, hence the `?.`. Any direction but `DESCENDING`
    // sorts ascending.
    this.#order = orderBy.map((order) => ({
      path: pathOfField(order?.field),
      descending: order?.direction === 'DESCENDING',
    }))
    // Paths in one collection differ only in their last part, so comparing the whole text is enough.
    this.#comparePaths = this.allDescendants ? comparePaths : compareText
    // A `Set` would take equal arrays for different ones, so it compares their JSON. That also
    // keeps `['a.b']` apart from `['a', 'b']`.
    const names = new Set(this.#order.map(({ path }) => JSON.stringify(path)))
    requireValid(names.size === this.#order.length, 'A query sorts by each field once.')
    // Documents with equal values are sorted by name, in the direction of the last field.
    if (!this.#order.some(({ path }) => path[0] === NAME)) {
      this.#order.push({ path: [NAME], descending: this.#order.at(-1)?.descending ?? false })
    }
    // The filter is compiled once. Each field path is parsed then, and only read for each
    // document.
    this.#passes = where ? compileFilter(where, (field) => this.#readerOf(field)) : () => true
    // Comes after the name was added to the order, since a cursor may have one value for each
    // entry: with `orderBy` by `n`, two values are allowed, for `n` and the name.
    this.#startAt = this.#validateCursor(startAt)
    this.#endAt = this.#validateCursor(endAt)
  }

  /** Only meaningful without `allDescendants`, which searches collections at any depth. */
  get collection(): string {
    return this.#parent ? `${this.#parent}/${this.collectionId}` : this.collectionId
  }

  /**
   * If true, whether a document is in the result also depends on the other documents, so `matches`
   * alone can't tell.
   */
  get hasRange(): boolean {
    return this.#offset > 0 || this.#limit < Infinity
  }

  run(store: DocumentStore): StoredDocument[] {
    requireIndex(this.collectionId, this.#query)
    const candidates = Array.from(this.allDescendants ? store.all() : store.collection(this.collection))
    return candidates
      .filter((document) => this.matches(document))
      .sort((a, b) => this.#compare(a, b))
      .slice(this.#offset, this.#offset + this.#limit)
  }

  /**
   * Ignores offset and limit. The check of the sort fields has to come before the cursors: they,
   * and later `#compare`, rely on every value being there.
   */
  matches(document: StoredDocument): boolean {
    return (
      this.#isInCollection(document.path) &&
      // As in Firestore, documents that lack a field of `orderBy` are left out.
      this.#order.every(({ path }) => this.#valueAt(document, path) !== undefined) &&
      this.#passes(document) &&
      this.#isWithinCursors(document)
    )
  }

  #isInCollection(path: string): boolean {
    const collection = parentOf(path)
    if (!this.allDescendants) return collection === this.collection
    // The slash after the parent keeps `workspaces/w1` from also taking in `workspaces/w10`.
    return (
      idInPath(collection) === this.collectionId && (!this.#parent || path.startsWith(`${this.#parent}/`))
    )
  }

  #readerOf(field: unknown): FieldReader<StoredDocument> {
    const path = pathOfField(field)
    return (document) => this.#valueAt(document, path)
  }

  #validateCursor(cursor: Cursor | undefined): Cursor | undefined {
    if (cursor === undefined) return undefined
    const values = isObject(cursor) ? (cursor.values ?? []) : undefined
    const isValid =
      Array.isArray(values) && values.length <= this.#order.length && values.every((one) => isValue(one))
    requireValid(isValid, "A cursor of the query can't be understood.")
    return cursor
  }

  #valueAt(document: StoredDocument, path: string[]): Value | undefined {
    // The name is made a full reference, because a cursor gives it in that form too.
    return path[0] === NAME ? { referenceValue: this.#root + document.path } : getField(document.fields, path)
  }

  #compare(a: StoredDocument, b: StoredDocument): number {
    for (const { path, descending } of this.#order) {
      // Both documents have the same root, so their bare paths are enough here.
      const order =
        path[0] === NAME
          ? this.#comparePaths(a.path, b.path)
          : compareValues(this.#valueAt(a, path) as Value, this.#valueAt(b, path) as Value)
      if (order !== 0) return descending ? -order : order
    }
    return 0
  }

  /**
   * With `n` ascending and `startAt` at 1, a document with `n` 1 stays if `before` is true and is
   * dropped otherwise. For `endAt` it is the other way round: `before` drops it.
   */
  #isWithinCursors(document: StoredDocument): boolean {
    const [startAt, endAt] = [this.#startAt, this.#endAt]
    if (startAt) {
      const order = this.#compareWithCursor(document, startAt)
      if (order < 0 || (order === 0 && !startAt.before)) return false
    }
    if (endAt) {
      const order = this.#compareWithCursor(document, endAt)
      if (order > 0 || (order === 0 && endAt.before)) return false
    }
    return true
  }

  #compareWithCursor(document: StoredDocument, cursor: Cursor): number {
    // A cursor may have fewer values than the order has fields. Documents that equal all the given
    // values then count as lying at the cursor, whatever their other fields are.
    for (const [index, bound] of (cursor.values ?? []).entries()) {
      const { path, descending } = this.#order[index] as SortField
      const order = compareValues(this.#valueAt(document, path) as Value, bound)
      // Descending turns the sign: with a bound of 2, a document with 2.5 gets -1, so it lies
      // before the cursor.
      if (order !== 0) return descending ? -order : order
    }
    return 0
  }
}

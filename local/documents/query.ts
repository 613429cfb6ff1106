import { StatusError } from '../status.ts'
import type { Selection } from './live.ts'
import { type DocumentStore, idOf, parentOf, type StoredDocument } from './store.ts'
import { comparePaths, compareValues, kindOf, numberOf, type Value, valuesEqual } from './values.ts'
import { getField, parseFieldPath } from './writes.ts'

interface FieldReference {
  fieldPath: string
}

interface Filter {
  compositeFilter?: { op: 'AND' | 'OR'; filters?: Filter[] }
  fieldFilter?: { field: FieldReference; op: string; value: Value }
  unaryFilter?: { field: FieldReference; op: string }
}

interface Cursor {
  values?: Value[]
  before?: boolean
}

/** A query as it comes over the wire. */
export interface StructuredQuery {
  from?: { collectionId?: string; allDescendants?: boolean }[]
  where?: Filter
  orderBy?: { field: FieldReference; direction?: 'ASCENDING' | 'DESCENDING' }[]
  startAt?: Cursor
  endAt?: Cursor
  offset?: number
  limit?: number | { value: number }
}

const NAME = '__name__'

/** One structured query below `parent`; the empty parent is the database's root. */
export class DocumentQuery implements Selection {
  readonly part: Selection['part']
  readonly collectionId: string
  readonly allDescendants: boolean
  readonly #parent: string
  readonly #query: StructuredQuery
  readonly #root: string
  readonly #order: { path: string[]; descending: boolean }[]

  /** `root` is what stands before a document's path in its full name. */
  constructor(parent: string, query: StructuredQuery, root: string) {
    const from = query.from?.[0]
    if (!from?.collectionId) throw new StatusError('INVALID_ARGUMENT', 'A query names one collection.')
    this.#parent = parent
    this.#query = query
    this.#root = root
    this.collectionId = from.collectionId
    this.allDescendants = from.allDescendants === true
    const { offset = 0, limit } = query
    if (offset > 0 || limit !== undefined) {
      const compare = this.#compare.bind(this)
      this.part = { offset, limit: (typeof limit === 'object' ? limit.value : limit) ?? Infinity, compare }
    }
    this.#order = (query.orderBy ?? []).map(({ field, direction }) => ({
      path: parseFieldPath(field.fieldPath),
      descending: direction === 'DESCENDING',
    }))
    if (!this.#order.some(({ path }) => path[0] === NAME)) {
      this.#order.push({ path: [NAME], descending: this.#order.at(-1)?.descending ?? false })
    }
  }

  /** The collection's path, as far as the query names one. */
  get collection(): string {
    return this.#parent ? `${this.#parent}/${this.collectionId}` : this.collectionId
  }

  run(store: DocumentStore): StoredDocument[] {
    const candidates = this.allDescendants ? store.all() : store.collection(this.collection)
    const found = Array.from(candidates).filter((document) => this.matches(document))
    found.sort((a, b) => this.#compare(a, b))
    return this.part ? found.slice(this.part.offset, this.part.offset + this.part.limit) : found
  }

  /** Whether the document belongs to the query, its limit aside. */
  matches(document: StoredDocument): boolean {
    return (
      this.#covers(document.path) &&
      this.#order.every(({ path }) => this.#valueAt(document, path) !== undefined) &&
      (!this.#query.where || this.#passes(document, this.#query.where)) &&
      this.#isWithinCursors(document)
    )
  }

  #covers(path: string): boolean {
    const collection = parentOf(path)
    if (!this.allDescendants) return collection === this.collection
    return idOf(collection) === this.collectionId && (!this.#parent || path.startsWith(`${this.#parent}/`))
  }

  #valueAt(document: StoredDocument, path: string[]): Value | undefined {
    return path[0] === NAME ? { referenceValue: this.#root + document.path } : getField(document.fields, path)
  }

  #compare(a: StoredDocument, b: StoredDocument): number {
    for (const { path, descending } of this.#order) {
      const order =
        path[0] === NAME
          ? comparePaths(a.path, b.path)
          : compareValues(this.#valueAt(a, path) as Value, this.#valueAt(b, path) as Value)
      if (order !== 0) return descending ? -order : order
    }
    return 0
  }

  #isWithinCursors(document: StoredDocument): boolean {
    const { startAt, endAt } = this.#query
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
    for (const [index, bound] of (cursor.values ?? []).entries()) {
      const { path, descending } = this.#order[index] ?? { path: [NAME], descending: false }
      const order = compareValues(this.#valueAt(document, path) as Value, bound)
      if (order !== 0) return descending ? -order : order
    }
    return 0
  }

  #passes(document: StoredDocument, filter: Filter): boolean {
    if (filter.compositeFilter) {
      const { op, filters = [] } = filter.compositeFilter
      const passes = (one: Filter) => this.#passes(document, one)
      return op === 'OR' ? filters.some(passes) : filters.every(passes)
    }
    const { field, op } = filter.fieldFilter ?? filter.unaryFilter ?? { field: { fieldPath: '' }, op: '' }
    const stored = this.#valueAt(document, parseFieldPath(field.fieldPath))
    if (!stored) return false
    return filter.fieldFilter ? fieldPasses(stored, op, filter.fieldFilter.value) : unaryPasses(stored, op)
  }
}

function fieldPasses(stored: Value, op: string, value: Value): boolean {
  const isNull = kindOf(stored) === 'nullValue'
  const list = value.arrayValue?.values ?? []
  const elements = stored.arrayValue?.values ?? []
  switch (op) {
    case 'EQUAL':
      return valuesEqual(stored, value)
    case 'NOT_EQUAL':
      return !isNull && !valuesEqual(stored, value)
    case 'IN':
      return list.some((one) => valuesEqual(stored, one))
    case 'NOT_IN':
      return !isNull && !list.some((one) => valuesEqual(stored, one))
    case 'ARRAY_CONTAINS':
      return elements.some((one) => valuesEqual(one, value))
    case 'ARRAY_CONTAINS_ANY':
      return elements.some((one) => list.some((other) => valuesEqual(one, other)))
  }
  // A range holds values of its own type only.
  if (kindOf(stored) !== kindOf(value)) return false
  const order = compareValues(stored, value)
  switch (op) {
    case 'LESS_THAN':
      return order < 0
    case 'LESS_THAN_OR_EQUAL':
      return order <= 0
    case 'GREATER_THAN':
      return order > 0
    case 'GREATER_THAN_OR_EQUAL':
      return order >= 0
    default:
      throw new StatusError('UNIMPLEMENTED', `Queries can't filter by ${op} here.`)
  }
}

function unaryPasses(stored: Value, op: string): boolean {
  const isNull = kindOf(stored) === 'nullValue'
  const isNotANumber = kindOf(stored) === 'number' && Number.isNaN(numberOf(stored))
  switch (op) {
    case 'IS_NULL':
      return isNull
    case 'IS_NOT_NULL':
      return !isNull
    case 'IS_NAN':
      return isNotANumber
    case 'IS_NOT_NAN':
      return !isNull && !isNotANumber
    default:
      throw new StatusError('UNIMPLEMENTED', `Queries can't filter by ${op} here.`)
  }
}

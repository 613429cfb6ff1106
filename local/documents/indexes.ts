import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { StatusError } from '../status.ts'
import type { FieldReference, Filter } from './filter.ts'

interface IndexKind {
  order?: 'ASCENDING' | 'DESCENDING'
  arrayConfig?: 'CONTAINS'
}

export type IndexField = IndexKind & { fieldPath: string }

interface Index {
  collectionGroup: string
  queryScope: 'COLLECTION'
  fields: IndexField[]
}

interface IndexedQuery {
  where?: Filter
  orderBy?: { field: FieldReference; direction?: IndexKind['order'] }[]
}

const NAME = '__name__'

/** The indexes that every field has without an entry in `firestore.indexes.json`. */
const AUTOMATIC: IndexKind[] = [{ order: 'ASCENDING' }, { order: 'DESCENDING' }, { arrayConfig: 'CONTAINS' }]

/** Operators that count as equality, with the kind of index that serves them. */
const EQUALITY_KINDS = new Map<string, IndexKind>([
  ['EQUAL', { order: 'ASCENDING' }],
  ['IN', { order: 'ASCENDING' }],
  ['IS_NULL', { order: 'ASCENDING' }],
  ['IS_NAN', { order: 'ASCENDING' }],
  ['ARRAY_CONTAINS', { arrayConfig: 'CONTAINS' }],
  ['ARRAY_CONTAINS_ANY', { arrayConfig: 'CONTAINS' }],
])

const FILE = 'firestore.indexes.json'
const { indexes: ALL_INDEXES } = JSON.parse(
  readFileSync(join(import.meta.dirname, '../..', FILE), 'utf8'),
) as {
  indexes: Index[]
}

/** Throws like the hosted database if the query needs an index that `firestore.indexes.json` lacks. */
export function requireIndex(collectionGroup: string, query: IndexedQuery): void {
  const indexes = ALL_INDEXES.filter((index) => index.collectionGroup === collectionGroup)
  const existingIndexes = indexes.map((index) => index.fields)
  const fields = findMissingIndex(query, existingIndexes)
  if (!fields) return
  const entry = JSON.stringify({ collectionGroup, queryScope: 'COLLECTION', fields } satisfies Index)
  throw new StatusError(
    'FAILED_PRECONDITION',
    `The query requires an index. Add it to the "indexes" of ${FILE}: ${entry}`,
  )
}

export function findMissingIndex(
  { where, orderBy = [] }: IndexedQuery,
  existingIndexes: IndexField[][],
): IndexField[] | undefined {
  const alternatives = splitAlternatives(where)
  const orderFields = orderBy.map(({ field, direction = 'ASCENDING' }) => ({ ...field, order: direction }))
  const rangeConditions = alternatives.flat().filter((condition) => !isEquality(condition))
  const sortFields = [...rangeConditions.map(({ fieldPath }) => fieldPath).sort(), NAME].reduce(
    addSortField,
    orderFields,
  )
  for (const conditions of alternatives) {
    const equalities = conditions.filter((condition) => isEquality(condition) && condition.fieldPath !== NAME)
    const order = sortFields.filter(({ fieldPath }) => !has(equalities, fieldPath))
    const automaticIndexes = [...equalities, ...order].flatMap(({ fieldPath }) =>
      AUTOMATIC.map((kind) => [{ fieldPath, ...kind }]),
    )
    const usableIndexes = [[], ...automaticIndexes, ...existingIndexes].filter((index) =>
      serves(index, equalities, order),
    )
    // Indexes with the same sort order can be combined for one query.
    const isIndexed =
      usableIndexes.length > 0 && equalities.every(({ fieldPath }) => has(usableIndexes.flat(), fieldPath))
    if (!isIndexed) return withoutName([...equalities, ...order])
  }
  return undefined
}

/** Splits a filter into its OR alternatives. Each needs an index, as a query of its own would. */
function splitAlternatives({ compositeFilter, fieldFilter, unaryFilter }: Filter = {}): IndexField[][] {
  if (compositeFilter) {
    const parts = (compositeFilter.filters ?? []).map(splitAlternatives)
    if (compositeFilter.op === 'OR') return parts.flat()
    return parts.reduce((all, part) => all.flatMap((one) => part.map((other) => [...one, ...other])), [[]])
  }
  const condition = fieldFilter ?? unaryFilter
  return [condition ? [{ ...condition.field, ...EQUALITY_KINDS.get(condition.op) }] : []]
}

const isEquality = ({ order, arrayConfig }: IndexField) => (order ?? arrayConfig) !== undefined
const has = (fields: IndexField[], name: string) => fields.some(({ fieldPath }) => fieldPath === name)
const textOf = (fields: IndexField[]) =>
  fields.map(({ fieldPath, order, arrayConfig }) => `${fieldPath} ${order ?? arrayConfig}`).join()

const addSortField = (fields: IndexField[], fieldPath: string): IndexField[] =>
  has(fields, fieldPath) ? fields : [...fields, { fieldPath, order: fields.at(-1)?.order ?? 'ASCENDING' }]

/** Drops `__name__` from the end if the database adds it by itself. */
function withoutName(fields: IndexField[]): IndexField[] {
  const others = fields.filter(({ fieldPath }) => fieldPath !== NAME)
  return textOf(addSortField(others, NAME)) === textOf(fields) ? others : fields
}

/**
 * Whether the index has exactly the fields of `order` at its end, and before them only fields that are compared for
 * equality.
 */
function serves(index: IndexField[], equalities: IndexField[], order: IndexField[]): boolean {
  const fields = addSortField(index, NAME)
  const isEqualityField = (field: IndexField) =>
    equalities.some((point) => point.fieldPath === field.fieldPath && point.arrayConfig === field.arrayConfig)
  const orderStart = fields.length - order.length
  return (
    orderStart >= 0 &&
    fields.slice(0, orderStart).every(isEqualityField) &&
    textOf(fields.slice(orderStart)) === textOf(order)
  )
}

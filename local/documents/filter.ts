/*
 * Turns the filter of a query, which arrives as unchecked data, into a function that tells whether
 * a document passes. `compile` walks the tree and returns for each node its test along with a few
 * counts, which are combined on the way up and held against the limits at the root. Conditions
 * find their operator in the maps at the end and read their field through the caller's `readerOf`.
 * An invalid filter is thus refused before a document is tested.
 */
import { StatusError } from '../status.ts'
import { compareValues, kindOf, numberOf, type Value, valuesEqual } from './values.ts'
import { isObject, isValue, MAX_DEPTH } from './wellFormed.ts'

export interface FieldReference {
  fieldPath: string
}

export interface Filter {
  compositeFilter?: { op: 'AND' | 'OR'; filters?: Filter[] }
  fieldFilter?: { field: FieldReference; op: string; value: Value }
  unaryFilter?: { field: FieldReference; op: string }
}

/** Limits of the hosted database. */
const MAX_DISJUNCTIONS = 30
const MAX_NOT_IN_VALUES = 10
/**
 * Groups count as well as conditions: an AND of 100 conditions makes 101 filters and is refused.
 */
const MAX_FILTERS = 100

/**
 * Undefined means that the document doesn't have the field.
 */
export type FieldReader<Document> = (document: Document) => Value | undefined

interface CompiledFilter<Document> {
  passes: (document: Document) => boolean
  /** The number of alternatives in disjunctive normal form. */
  disjunctions: number
  /** The most array conditions in any one alternative. */
  arrayConditions: number
  filterCount: number
}

export function compileFilter<Document>(
  filter: unknown,
  readerOf: (field: unknown) => FieldReader<Document>,
): (document: Document) => boolean {
  const { passes, disjunctions, arrayConditions, filterCount } = compile(filter, readerOf, 0)
  requireValid(filterCount <= MAX_FILTERS, `A query takes up to ${MAX_FILTERS} filters.`)
  requireValid(disjunctions <= MAX_DISJUNCTIONS, `A query takes up to ${MAX_DISJUNCTIONS} disjunctions.`)
  requireValid(
    arrayConditions <= 1,
    "A query takes one 'ARRAY_CONTAINS' or 'ARRAY_CONTAINS_ANY' in each disjunction.",
  )
  return passes
}

/**
 * This doesn't narrow types for the compiler, so callers cast a value after they have checked it.
 */
export function requireValid(isValid: boolean, message: string): void {
  if (!isValid) throw new StatusError('INVALID_ARGUMENT', message)
}

function compile<Document>(
  filter: unknown,
  readerOf: (field: unknown) => FieldReader<Document>,
  depth: number,
): CompiledFilter<Document> {
  // What is no object becomes an empty one and is refused below as a filter that can't be
  // understood.
  const { compositeFilter, fieldFilter, unaryFilter } = isObject(filter) ? filter : {}
  if (isObject(compositeFilter)) {
    const { op, filters } = compositeFilter
    const isValidGroup = (op === 'AND' || op === 'OR') && Array.isArray(filters) && filters.length > 0
    requireValid(isValidGroup, 'A filter joins others by AND or OR.')
    // Must come before the recursion, so that nesting is cut off here and can't exhaust the stack.
    requireValid(depth < MAX_DEPTH, 'The filters of a query lie too deep.')
    const parts = (filters as unknown[]).map((one) => compile(one, readerOf, depth + 1))
    const disjunctionCounts = parts.map(({ disjunctions }) => disjunctions)
    const arrayCounts = parts.map(({ arrayConditions }) => arrayConditions)
    // An OR adds up the alternatives of its parts, and an AND multiplies them: two lists of 6
    // values make 12 under OR but 36 under AND. Array conditions add up under AND, because they
    // meet in the same alternative, while OR takes the highest count of its parts.
    return {
      passes:
        op === 'OR'
          ? (document) => parts.some((part) => part.passes(document))
          : (document) => parts.every((part) => part.passes(document)),
      disjunctions:
        op === 'OR'
          ? disjunctionCounts.reduce((a, b) => a + b, 0)
          : disjunctionCounts.reduce((a, b) => a * b, 1),
      arrayConditions: op === 'OR' ? Math.max(0, ...arrayCounts) : arrayCounts.reduce((a, b) => a + b, 0),
      filterCount: parts.reduce((sum, { filterCount }) => sum + filterCount, 1),
    }
  }
  const condition = isObject(fieldFilter) ? fieldFilter : unaryFilter
  requireValid(isObject(condition), "A filter of the query can't be understood.")
  const { field, op, value } = condition as Record<string, unknown>
  const read = readerOf(field)
  const isUnary = condition === unaryFilter
  // The maps hold only the listed operators, so a name such as `toString` finds nothing, as does
  // an `op` that is no string.
  const test = (isUnary ? UNARY_OPERATORS : BINARY_OPERATORS).get(op as string)
  if (!test) throw new StatusError('INVALID_ARGUMENT', "Queries can't filter in this way.")
  requireValid(isUnary || isValue(value), "A filter's value can't be understood.")
  // Undefined for a unary filter, whose test doesn't look at it.
  const operand = value as Value
  return {
    passes: (document) => {
      const stored = read(document)
      // A document without the field passes no condition, not even `IS_NULL` or `NOT_EQUAL`.
      return stored !== undefined && test(stored, operand)
    },
    disjunctions: isUnary ? 1 : countAlternatives(op as string, operand),
    arrayConditions: op === 'ARRAY_CONTAINS' || op === 'ARRAY_CONTAINS_ANY' ? 1 : 0,
    filterCount: 1,
  }
}

/**
 * Also checks the list of the operators that need one. `NOT_IN` counts as one alternative however
 * long its list is, since all its inequalities must hold together.
 */
function countAlternatives(op: string, value: Value): number {
  if (!['IN', 'NOT_IN', 'ARRAY_CONTAINS_ANY'].includes(op)) return 1
  const { length } = listOf(value)
  requireValid(value.arrayValue !== undefined && length > 0, `'${op}' takes a list of values.`)
  if (op !== 'NOT_IN') return length
  requireValid(length <= MAX_NOT_IN_VALUES, `'NOT_IN' supports up to ${MAX_NOT_IN_VALUES} comparison values.`)
  return 1
}

/**
 * A value that is no array counts as an empty list, so `ARRAY_CONTAINS` simply doesn't match a
 * stored string.
 */
const listOf = (value: Value) => value.arrayValue?.values ?? []
const isNull = (value: Value) => kindOf(value) === 'nullValue'
const isNotANumber = (value: Value) => kindOf(value) === 'number' && Number.isNaN(numberOf(value))
const isAmong = (value: Value, list: Value[]) => list.some((one) => valuesEqual(value, one))

/**
 * Values of different kinds never match a range, whatever their sort order: a string is neither
 * less nor greater than a number here.
 */
const isInRange =
  (accepts: (order: number) => boolean) =>
  (stored: Value, value: Value): boolean =>
    kindOf(stored) === kindOf(value) && accepts(compareValues(stored, value))

/** As in the hosted database, the negated operators don't match null. */
const BINARY_OPERATORS = new Map<string, (stored: Value, value: Value) => boolean>([
  ['EQUAL', valuesEqual],
  ['NOT_EQUAL', (stored, value) => !isNull(stored) && !valuesEqual(stored, value)],
  ['IN', (stored, value) => isAmong(stored, listOf(value))],
  ['NOT_IN', (stored, value) => !isNull(stored) && !isAmong(stored, listOf(value))],
  ['ARRAY_CONTAINS', (stored, value) => isAmong(value, listOf(stored))],
  ['ARRAY_CONTAINS_ANY', (stored, value) => listOf(stored).some((one) => isAmong(one, listOf(value)))],
  ['LESS_THAN', isInRange((order) => order < 0)],
  ['LESS_THAN_OR_EQUAL', isInRange((order) => order <= 0)],
  ['GREATER_THAN', isInRange((order) => order > 0)],
  ['GREATER_THAN_OR_EQUAL', isInRange((order) => order >= 0)],
])

const UNARY_OPERATORS = new Map<string, (stored: Value) => boolean>([
  ['IS_NULL', isNull],
  ['IS_NOT_NULL', (stored) => !isNull(stored)],
  ['IS_NAN', isNotANumber],
  ['IS_NOT_NAN', (stored) => !isNull(stored) && !isNotANumber(stored)],
])

/*
 * Checks which index findMissingIndex asks for when the existing ones don't serve a query.
 * Filters, orders and indexes are written as short texts, which the helpers turn into the objects
 * that the function takes. The table adds the index named as missing and asks again, so a wrong
 * answer fails twice over.
 */
import { expect, test } from 'vitest'
import type { Filter } from './filter.ts'
import { findMissingIndex, type IndexField } from './indexes.ts'

const OPS = { '==': 'EQUAL', in: 'IN', '<': 'LESS_THAN', '!=': 'NOT_EQUAL', has: 'ARRAY_CONTAINS' }

const field = (fieldPath: string) => ({ fieldPath })

function filterOf(condition: string): Filter {
  // The value stays empty because findMissingIndex looks only at the field and the operator.
  const [name = '', op] = condition.split(' ')
  return { fieldFilter: { field: field(name), op: OPS[op as keyof typeof OPS], value: {} } }
}

const joinFilters = (op: 'AND' | 'OR', filters: (string | Filter)[]): Filter => ({
  compositeFilter: { op, filters: filters.map((one) => (typeof one === 'string' ? filterOf(one) : one)) },
})

/**
 * Parses the fields of an index, such as "a, b desc, c has". `c has` indexes the elements of a list, for
 * `array-contains`.
 */
function fieldsOf(text: string): IndexField[] {
  return text.split(', ').map((one) => {
    const [fieldPath = '', kind] = one.split(' ')
    if (kind === 'has') return { fieldPath, arrayConfig: 'CONTAINS' }
    return { fieldPath, order: kind === 'desc' ? 'DESCENDING' : 'ASCENDING' }
  })
}

/**
 * An empty text needs its own case, since fieldsOf would make one field with an empty path of it.
 */
const orderOf = (text: string) =>
  text ? fieldsOf(text).map(({ fieldPath, order }) => ({ field: field(fieldPath), direction: order })) : []

// In "ranges of two", the order names b, so b goes before a although range fields are otherwise
// sorted by name. The equality on c comes first, which gives "c, b, a", and "c, a, b" can't serve
// it.
test.each<[string, (string | Filter)[], string, string[], string | undefined]>([
  ['the collection', [], '', [], undefined],
  ['equalities', ['a ==', 'b in', 'c has'], '__name__', [], undefined],
  ['an order', [], 'a desc, __name__ desc', [], undefined],
  ['a range', ['a <', 'a !='], 'a, __name__', [], undefined],
  ['names', ['__name__ in'], '__name__', [], undefined],
  ['names after others', ['a ==', '__name__ <'], '__name__', [], undefined],
  ['an order of what is equal', ['a in'], 'a desc, __name__ desc', [], undefined],
  ['an equality and an order', ['a =='], 'b desc, __name__ desc', ['b, a desc', 'a, b'], 'a, b desc'],
  ['an equality and a range without its order', ['a ==', 'b <'], '', ['b, a', 'a, b desc'], 'a, b'],
  ['a list and an order', ['a has'], 'b', ['a, b'], 'a has, b'],
  ['an order by two', [], 'a, b desc', ['a, b', 'a, b desc, c'], 'a, b desc'],
  ['ranges of two', ['b <', 'a <', 'c =='], 'b', ['c, a, b'], 'c, b, a'],
  ['names against the order', [], 'a, __name__ desc', ['a, b'], 'a, __name__ desc'],
  ['each alternative', [joinFilters('OR', ['a ==', 'c ==']), 'd =='], 'b', ['a, d, b'], 'c, d, b'],
])('%s: a query that lacks an index says which', (_, filters, order, existing, missing) => {
  const query = {
    where: filters.length > 0 ? joinFilters('AND', filters) : undefined,
    orderBy: orderOf(order),
  }
  const indexes = existing.map(fieldsOf)
  expect(findMissingIndex(query, indexes)).toEqual(missing && fieldsOf(missing))
  if (missing) expect(findMissingIndex(query, [...indexes, fieldsOf(missing)])).toBeUndefined()
})

test('a query with several equalities can combine indexes with the same sort order', () => {
  const query = {
    where: joinFilters('AND', ['a ==', 'b ==', 'c ==']),
    orderBy: orderOf('d desc, __name__ desc'),
  }
  // The direction of b doesn't matter, as b is only compared for equality. Both indexes end in d
  // desc and together cover a, b and c.
  expect(findMissingIndex(query, ['c, a, d desc', 'b desc, d desc'].map(fieldsOf))).toBeUndefined()
  // Here "c, d" sorts d the other way, so nothing usable covers c. The answer is one index of a,
  // b, c and d desc.
  expect(findMissingIndex(query, ['a, d desc', 'b, d desc', 'c, d'].map(fieldsOf))).toHaveLength(4)
})

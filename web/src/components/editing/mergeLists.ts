import { mergeFields, type PickVersion } from '../../../../shared/merging.ts'
import { isRecord } from '../../../../shared/stored.ts'

/** The ids of one list in each version. */
export type ListVersions = [base: string[], local: string[], remote: string[]]

/**
 * Merges the order of a list. `pick` chooses an order for the ids that all versions have. An id that only some versions
 * have comes after the id that precedes it there. `ids` has all ids of the merged list.
 */
export function mergeOrder(lists: ListVersions, ids: string[], pick: PickVersion): string[] {
  const isKnown = (id: string) => lists.every((list) => list.includes(id))
  const knownOrder = (list: string[]) => list.filter(isKnown).join(' ')
  const [base, local, remote] = [knownOrder(lists[0]), knownOrder(lists[1]), knownOrder(lists[2])]
  const order = pick(base, local, remote)
  const chosenList = order === remote ? lists[2] : order === local ? lists[1] : lists[0]
  const result = [...chosenList]
  for (const list of [lists[1], lists[2], ids]) {
    for (const [index, id] of list.entries()) {
      if (result.includes(id)) continue
      const previous = list.slice(0, index).findLast((one) => result.includes(one))
      const position = previous ? result.indexOf(previous) + 1 : list === ids ? result.length : 0
      result.splice(position, 0, id)
    }
  }
  return result
}

interface Row {
  id: string
}

const isRows = (value: unknown): value is Row[] =>
  Array.isArray(value) && value.every((row) => isRecord(row) && typeof row.id === 'string')

/**
 * The three-way merge of any value: objects field by field, and lists of objects by their ids. `pick` decides about
 * each single value.
 */
export function mergeDeep<Value>(base: Value, local: Value, remote: Value, pick: PickVersion): Value {
  const versions = [base, local, remote]
  if (versions.every(isRows)) return mergeRows(versions as unknown as Row[][], pick) as Value
  if (!versions.every(isRecord)) return pick(base, local, remote)
  const combine: PickVersion = (...values) => mergeDeep(...values, pick)
  return mergeFields(base as object, local as object, remote as object, combine) as Value
}

function mergeRows(versions: Row[][], pick: PickVersion): Row[] {
  const ids = [...new Set(versions.flatMap((rows) => rows.map(({ id }) => id)))]
  const chosen = new Map<string, Row>()
  for (const id of ids) {
    const [base, local, remote] = versions.map((rows) => rows.find((row) => row.id === id))
    const row = mergeDeep(base, local, remote, pick)
    if (row) chosen.set(id, row)
  }
  const orders = versions.map((rows) => rows.map(({ id }) => id).filter((id) => chosen.has(id)))
  return mergeOrder(orders as ListVersions, [...chosen.keys()], pick).flatMap((id) => chosen.get(id) ?? [])
}

import { combineFields, type PickOne } from '../../../../shared/merging.ts'
import { isRecord } from '../../../../shared/stored.ts'

/** The ids of one list in each version. */
export type Orders = [before: string[], mine: string[], theirs: string[]]

/**
 * Merges the order of a list. Ids that all versions have keep the order that `pick` chooses; a new id goes behind its
 * old neighbour.
 */
export function orderOf(lists: Orders, ids: string[], pick: PickOne): string[] {
  const isKnown = (id: string) => lists.every((list) => list.includes(id))
  const knownOrder = (list: string[]) => list.filter(isKnown).join(' ')
  const [before, mine, theirs] = [knownOrder(lists[0]), knownOrder(lists[1]), knownOrder(lists[2])]
  const order = pick(before, mine, theirs)
  const first = order === theirs ? lists[2] : order === mine ? lists[1] : lists[0]
  const result = [...first]
  for (const list of [lists[1], lists[2], ids]) {
    for (const [index, id] of list.entries()) {
      if (result.includes(id)) continue
      const previous = list.slice(0, index).findLast((one) => result.includes(one))
      const place = previous ? result.indexOf(previous) + 1 : list === ids ? result.length : 0
      result.splice(place, 0, id)
    }
  }
  return result
}

interface Row {
  id: string
}

const isRows = (value: unknown): value is Row[] =>
  Array.isArray(value) && value.every((row) => isRecord(row) && typeof row.id === 'string')

/** The three-way merge of any value: objects field by field, and lists of objects by their ids. */
export function combineDeep<Value>(before: Value, mine: Value, theirs: Value, pick: PickOne): Value {
  const versions = [before, mine, theirs]
  if (versions.every(isRows)) return combineRows(versions as unknown as Row[][], pick) as Value
  if (!versions.every(isRecord)) return pick(before, mine, theirs)
  const combine: PickOne = (...values) => combineDeep(...values, pick)
  return combineFields(before as object, mine as object, theirs as object, combine) as Value
}

function combineRows(versions: Row[][], pick: PickOne): Row[] {
  const ids = [...new Set(versions.flatMap((rows) => rows.map(({ id }) => id)))]
  const chosen = new Map<string, Row>()
  for (const id of ids) {
    const [before, mine, theirs] = versions.map((rows) => rows.find((row) => row.id === id))
    const row = combineDeep(before, mine, theirs, pick)
    if (row) chosen.set(id, row)
  }
  const orders = versions.map((rows) => rows.map(({ id }) => id).filter((id) => chosen.has(id)))
  return orderOf(orders as Orders, [...chosen.keys()], pick).flatMap((id) => chosen.get(id) ?? [])
}

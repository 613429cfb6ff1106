import { isRecord, type Stored } from './stored.ts'

/** Three-way merge: combines the changes that two people, or two tabs, have made to the same record, field by field. */

/**
 * Serialises a value for comparison. Ignores the order of fields, which the database does not keep, and fields that are
 * null.
 */
export const contentText = (value: unknown): string => JSON.stringify(value ?? undefined, inOrder) ?? ''

function inOrder(_key: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  const chosen = Object.entries(value).filter(([, one]) => one !== null)
  return Object.fromEntries(chosen.sort(([a], [b]) => (a < b ? -1 : 1)))
}

/**
 * Whether both values have the same `contentText`. Avoids serialising them, as every key press compares whole
 * documents.
 */
export function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((value, at) => isSame(value, other[at]))
  if (!isPlain(one) || !isPlain(other)) return contentText(one) === contentText(other)
  const names = Object.keys({ ...one, ...other })
  return names.every((name) => isSame(one[name], other[name]))
}

/** Dates and similar objects have `toJSON`, and are compared by it. */
const isPlain = (value: unknown): value is Stored => isRecord(value) && !('toJSON' in value)

/** Chooses one of three versions of a value, or merges them. */
export type PickOne = <Value>(before: Value, mine: Value, theirs: Value) => Value

/** My value if I have changed it, else theirs. */
export const keepMine: PickOne = (before, mine, theirs) => (isSame(mine, before) ? theirs : mine)

/** The sent value if the server has stored it, else the one before. */
export const takeArrived: PickOne = (before, sent, stored) => (isSame(sent, stored) ? sent : before)

export function combineFields<Fields extends object>(
  before: Fields,
  mine: Fields,
  theirs: Fields,
  pick: PickOne,
): Fields {
  const names = Object.keys({ ...before, ...mine, ...theirs }) as (keyof Fields)[]
  const fields = names.map((name) => [name, pick(before[name], mine[name], theirs[name])])
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined))
}

export interface FieldChange {
  path: string[]
  /** Undefined removes the field. */
  value: unknown
}

/** The fields below `path` that have to be written to turn `before` into `after`. */
export function differences(before: object, after: object, path: string[]): FieldChange[] {
  const [old, next] = [before, after] as Record<string, unknown>[]
  return Object.keys({ ...old, ...next })
    .filter((name) => !isSame(old?.[name], next?.[name]))
    .map((name) => ({ path: [...path, name], value: next?.[name] }))
}

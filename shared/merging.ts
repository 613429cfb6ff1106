import { isRecord, type Stored } from './stored.ts'

/** Three-way merge: combines the changes that two people, or two tabs, have made to the same record, field by field. */

/**
 * Serialises a value for comparison. Ignores fields that are null. Also ignores the order of fields, because the
 * database does not keep it.
 */
export const canonicalJson = (value: unknown): string => JSON.stringify(value ?? undefined, sortFields) ?? ''

function sortFields(_key: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  const chosen = Object.entries(value).filter(([, one]) => one !== null)
  return Object.fromEntries(chosen.sort(([a], [b]) => (a < b ? -1 : 1)))
}

/** Like comparing the `canonicalJson` of both values, but faster. */
export function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((value, index) => isSame(value, other[index]))
  if (!isPlain(one) || !isPlain(other)) return canonicalJson(one) === canonicalJson(other)
  const names = Object.keys({ ...one, ...other })
  return names.every((name) => isSame(one[name], other[name]))
}

/** Dates and similar objects have `toJSON`, and are compared by it. */
const isPlain = (value: unknown): value is Stored => isRecord(value) && !('toJSON' in value)

export type PickVersion = <Value>(base: Value, local: Value, remote: Value) => Value

export const pickLocal: PickVersion = (base, local, remote) => (isSame(local, base) ? remote : local)

export function mergeFields<Fields extends object>(
  base: Fields,
  local: Fields,
  remote: Fields,
  pick: PickVersion,
): Fields {
  const names = Object.keys({ ...base, ...local, ...remote }) as (keyof Fields)[]
  const fields = names.map((name) => [name, pick(base[name], local[name], remote[name])])
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined))
}

export interface FieldChange {
  path: string[]
  /** Undefined removes the field. */
  value: unknown
}

export function findFieldChanges(base: object, after: object, path: string[]): FieldChange[] {
  const [old, next] = [base, after] as Record<string, unknown>[]
  return Object.keys({ ...old, ...next })
    .filter((name) => !isSame(old?.[name], next?.[name]))
    .map((name) => ({ path: [...path, name], value: next?.[name] }))
}

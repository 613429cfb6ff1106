import { isRecord, type Stored } from './stored.ts'

/** Three-way merge: what two people, or two tabs, have changed of one record comes together field by field. */

/** The database keeps no order in maps, so none counts. Nothing chosen is nothing, however it is stored. */
export const contentText = (value: unknown): string => JSON.stringify(value ?? undefined, inOrder) ?? ''

function inOrder(_key: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  const chosen = Object.entries(value).filter(([, one]) => one !== null)
  return Object.fromEntries(chosen.sort(([a], [b]) => (a < b ? -1 : 1)))
}

/** Whether both have the same `contentText`. Each key press compares whole documents: none is written out. */
export function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((value, at) => isSame(value, other[at]))
  if (!isPlain(one) || !isPlain(other)) return contentText(one) === contentText(other)
  const names = Object.keys({ ...one, ...other })
  return names.every((name) => isSame(one[name], other[name]))
}

/** Dates and the like write themselves out. */
const isPlain = (value: unknown): value is Stored => isRecord(value) && !('toJSON' in value)

/** Makes one value of three versions of it. */
export type PickOne = <Value>(before: Value, mine: Value, theirs: Value) => Value

/** What I have changed, else what they have. */
export const keepMine: PickOne = (before, mine, theirs) => (isSame(mine, before) ? theirs : mine)

/** What was sent where it has arrived, else what was there before. */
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

/** The fields below `path` that have to be written to make one of the other. */
export function differences(before: object, after: object, path: string[]): FieldChange[] {
  const [old, next] = [before, after] as Record<string, unknown>[]
  return Object.keys({ ...old, ...next })
    .filter((name) => !isSame(old?.[name], next?.[name]))
    .map((name) => ({ path: [...path, name], value: next?.[name] }))
}

import { mergeServerTargetFields, type PostEdit, type PostTarget, type PostTargets } from './post.ts'

/** What two people, or two tabs, have changed of one post comes together field by field. */

/** The database keeps no order in maps, so none counts. Nothing chosen is nothing, however it is stored. */
export const contentText = (value: unknown): string => JSON.stringify(value, inOrder) ?? ''

function inOrder(_key: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  const chosen = Object.entries(value).filter(([, one]) => one !== null)
  return Object.fromEntries(chosen.sort(([a], [b]) => (a < b ? -1 : 1)))
}

const isSame = (one: unknown, other: unknown) => contentText(one) === contentText(other)

/** What `mine` has changed since `before`, laid over `theirs`. */
export function mergeEdits(before: PostEdit, mine: PostEdit, theirs: PostEdit): PostEdit {
  const merged = mergeFields(before, mine, theirs)
  const targets: PostTargets = mergeFields(before.targets, mine.targets, theirs.targets, mergeTargets)
  // What the backend has found out is never older here than there.
  return { ...merged, targets: mergeServerTargetFields(targets, theirs.targets) }
}

const pick = <Value>(before: Value, mine: Value, theirs: Value): Value =>
  isSame(mine, before) ? theirs : mine

/** A channel that is new or gone on one side is taken as a whole. */
const mergeTargets = (before?: PostTarget, mine?: PostTarget, theirs?: PostTarget) =>
  before && mine && theirs ? mergeFields(before, mine, theirs) : pick(before, mine, theirs)

function mergeFields<Fields extends object>(
  before: Fields,
  mine: Fields,
  theirs: Fields,
  merge: (before?: never, mine?: never, theirs?: never) => unknown = pick,
): Fields {
  const names = Object.keys({ ...mine, ...theirs })
  const merged = names.map((name) => {
    const [one, two, three] = [before, mine, theirs].map((fields) => fields[name as keyof Fields])
    return [name, merge(one as never, two as never, three as never)]
  })
  return Object.fromEntries(merged.filter(([, value]) => value !== undefined))
}

interface FieldChange {
  path: string[]
  /** Undefined removes the field. */
  value: unknown
}

/** The fields that have to be written to make one post of the other; all else in the record stays. */
export function changedFields(before: Partial<PostEdit>, after: Partial<PostEdit>): FieldChange[] {
  const { targets: oldTargets = {}, ...old } = before
  const { targets = {}, ...next } = after
  const channels = Object.keys({ ...oldTargets, ...targets }).flatMap((id) => {
    const [target, oldTarget] = [targets[id], oldTargets[id]]
    return target && oldTarget
      ? differences(oldTarget, target, ['targets', id])
      : [{ path: ['targets', id], value: target }]
  })
  return [...differences(old, next, []), ...channels]
}

function differences(before: object, after: object, path: string[]): FieldChange[] {
  const [old, next] = [before, after] as Record<string, unknown>[]
  return Object.keys({ ...old, ...next })
    .filter((name) => !isSame(old?.[name], next?.[name]))
    .map((name) => ({ path: [...path, name], value: next?.[name] }))
}

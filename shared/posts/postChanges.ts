import { mergeServerTargetFields, type PostEdit, type PostTarget } from './post.ts'

/** What two people, or two tabs, have changed of one post comes together field by field. */

/** The database keeps no order in maps, so none counts. Nothing chosen is nothing, however it is stored. */
export const contentText = (value: unknown): string => JSON.stringify(value, inOrder) ?? ''

function inOrder(_key: string, value: unknown): unknown {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value
  const chosen = Object.entries(value).filter(([, one]) => one !== null)
  return Object.fromEntries(chosen.sort(([a], [b]) => (a < b ? -1 : 1)))
}

const isSame = (one: unknown, other: unknown) => contentText(one) === contentText(other)

type Pick = <Value>(before: Value, mine: Value, theirs: Value) => Value

const keepMine: Pick = (before, mine, theirs) => (isSame(mine, before) ? theirs : mine)
const takeArrived: Pick = (before, sent, stored) => (isSame(sent, stored) ? sent : before)

/** What `mine` has changed since `before`, laid over `theirs`. */
export function mergeEdits(before: PostEdit, mine: PostEdit, theirs: PostEdit): PostEdit {
  const merged = combine(before, mine, theirs, keepMine)
  // What the backend has found out is never older here than there.
  return { ...merged, targets: mergeServerTargetFields(merged.targets, theirs.targets) }
}

/** Whether both have changed the same field, each in a way of their own. */
export const isContested = (before: PostEdit, mine: PostEdit, theirs: PostEdit): boolean =>
  !isSame(combine(before, mine, theirs, keepMine), combine(before, theirs, mine, keepMine))

/** What an edit and the stored post have in common: what was sent where it has arrived, else what was there before. */
export const commonGround = (before: PostEdit, sent: PostEdit, stored: PostEdit): PostEdit =>
  combine(before, sent, stored, takeArrived)

/** Field by field. A channel that is new or gone on one side is taken as a whole. */
function combine(before: PostEdit, mine: PostEdit, theirs: PostEdit, pick: Pick): PostEdit {
  const pickTarget = (one?: PostTarget, two?: PostTarget, three?: PostTarget) =>
    one && two && three ? combineFields(one, two, three, pick) : pick(one, two, three)
  return {
    ...combineFields(before, mine, theirs, pick),
    targets: combineFields(before.targets, mine.targets, theirs.targets, pickTarget as Pick),
  }
}

function combineFields<Fields extends object>(
  before: Fields,
  mine: Fields,
  theirs: Fields,
  pick: Pick,
): Fields {
  const names = Object.keys({ ...before, ...mine, ...theirs }) as (keyof Fields)[]
  const fields = names.map((name) => [name, pick(before[name], mine[name], theirs[name])])
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined))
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

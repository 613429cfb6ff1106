import {
  combineFields,
  differences,
  type FieldChange,
  isSame,
  keepMine,
  type PickOne,
  takeArrived,
} from '../merging.ts'
import { mergeServerTargetFields, type PostEdit, type PostTarget } from './post.ts'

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
function combine(before: PostEdit, mine: PostEdit, theirs: PostEdit, pick: PickOne): PostEdit {
  const pickTarget = (one?: PostTarget, two?: PostTarget, three?: PostTarget) =>
    one && two && three ? combineFields(one, two, three, pick) : pick(one, two, three)
  return {
    ...combineFields(before, mine, theirs, pick),
    targets: combineFields(before.targets, mine.targets, theirs.targets, pickTarget as PickOne),
  }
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

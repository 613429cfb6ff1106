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

/** Applies the local changes since `base` to `remote`. */
export function mergeEdits(before: PostEdit, mine: PostEdit, theirs: PostEdit): PostEdit {
  const merged = combine(before, mine, theirs, keepMine)
  // The backend's publishing results always come from `remote`, which has the newest ones.
  return { ...merged, targets: mergeServerTargetFields(merged.targets, theirs.targets) }
}

/** Whether there is a conflict: the local and the remote edit changed the same field in different ways. */
export const isContested = (before: PostEdit, mine: PostEdit, theirs: PostEdit): boolean =>
  !isSame(combine(before, mine, theirs, keepMine), combine(before, theirs, mine, keepMine))

/** The base for the next merge: the sent values where the stored post already has them, otherwise the previous base. */
export const commonGround = (before: PostEdit, sent: PostEdit, stored: PostEdit): PostEdit =>
  combine(before, sent, stored, takeArrived)

/** Merges field by field. A channel that was added or removed on one side is taken as a whole. */
function combine(before: PostEdit, mine: PostEdit, theirs: PostEdit, pick: PickOne): PostEdit {
  const pickTarget = (one?: PostTarget, two?: PostTarget, three?: PostTarget) =>
    one && two && three ? combineFields(one, two, three, pick) : pick(one, two, three)
  return {
    ...combineFields(before, mine, theirs, pick),
    targets: combineFields(before.targets, mine.targets, theirs.targets, pickTarget as PickOne),
  }
}

/** Lists only the fields that differ, so that a save leaves all other fields of the record alone. */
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

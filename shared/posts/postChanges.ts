import {
  type FieldChange,
  findFieldChanges,
  isSame,
  mergeFields,
  type PickVersion,
  pickLocal,
  pickSaved,
} from '../merging.ts'
import { mergeServerTargetFields, type PostEdit, type PostTarget } from './post.ts'

export function mergePostEdits(base: PostEdit, local: PostEdit, remote: PostEdit): PostEdit {
  const merged = combine(base, local, remote, pickLocal)
  // The backend's publishing results come from `remote`.
  return { ...merged, targets: mergeServerTargetFields(merged.targets, remote.targets) }
}

export const hasPostConflict = (base: PostEdit, local: PostEdit, remote: PostEdit): boolean =>
  !isSame(combine(base, local, remote, pickLocal), combine(base, remote, local, pickLocal))

/**
 * The base for the next merge, after a save. A value that the server has stored as it was sent becomes the new base.
 * Where the server has another value, the old base stays.
 */
export const findBaseAfterSave = (base: PostEdit, sent: PostEdit, stored: PostEdit): PostEdit =>
  combine(base, sent, stored, pickSaved)

function combine(base: PostEdit, local: PostEdit, remote: PostEdit, pick: PickVersion): PostEdit {
  const pickTarget = (baseTarget?: PostTarget, localTarget?: PostTarget, remoteTarget?: PostTarget) =>
    baseTarget && localTarget && remoteTarget
      ? mergeFields(baseTarget, localTarget, remoteTarget, pick)
      : pick(baseTarget, localTarget, remoteTarget)
  return {
    ...mergeFields(base, local, remote, pick),
    targets: mergeFields(base.targets, local.targets, remote.targets, pickTarget as PickVersion),
  }
}

/** Lists only the fields that differ, so that a save leaves all other fields of the record alone. */
export function changedFields(base: Partial<PostEdit>, after: Partial<PostEdit>): FieldChange[] {
  const { targets: oldTargets = {}, ...old } = base
  const { targets = {}, ...next } = after
  const channels = Object.keys({ ...oldTargets, ...targets }).flatMap((id) => {
    const [target, oldTarget] = [targets[id], oldTargets[id]]
    return target && oldTarget
      ? findFieldChanges(oldTarget, target, ['targets', id])
      : [{ path: ['targets', id], value: target }]
  })
  return [...findFieldChanges(old, next, []), ...channels]
}

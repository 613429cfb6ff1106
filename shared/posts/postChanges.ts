import { type FieldChange, findFieldChanges, mergeFields, type PickVersion, pickLocal } from '../merging.ts'
import type { PostEdit, PostTarget } from './post.ts'

/** Applies the local changes since `base` to `remote`. */
export function mergePostEdits(base: PostEdit, local: PostEdit, remote: PostEdit): PostEdit {
  const pickTarget = (baseTarget?: PostTarget, localTarget?: PostTarget, remoteTarget?: PostTarget) =>
    baseTarget && localTarget && remoteTarget
      ? mergeFields(baseTarget, localTarget, remoteTarget, pickLocal)
      : pickLocal(baseTarget, localTarget, remoteTarget)
  return {
    ...mergeFields(base, local, remote, pickLocal),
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

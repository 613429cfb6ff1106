/*
 * Compares a user's display name with the name on each of their member records, and updates those
 * that differ.
 */
import { normalizeUserDoc } from '../../../shared/account/userDoc.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord, type RecordData } from '../../documents/records.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'

/** Copies a user's name to their member records, because colleagues can't read the user's own record. */
export function memberNameJob({ records }: Services): Job {
  // Skips workspaces without a member record, because a merge could create one. A missing name
  // counts as empty.
  const buildNameWrites = (user: RecordData | undefined, path: string) => {
    const { displayName: name, workspaceIds } = normalizeUserDoc(user)
    return workspaceIds
      .map((wsId) => recordPath(`workspaces/${wsId}`, 'members', path.split('/')[1]))
      .filter((member) => records.get(member) && (records.get(member)?.name ?? '') !== name)
      .map((member) => mergeRecord(member, { name }))
  }
  return {
    path: /^users\/[^/]+$/,
    // When the names match there is nothing to write, so the job's own commit doesn't make it due
    // again.
    dueAt: (user, path) => (buildNameWrites(user, path).length > 0 ? 0 : undefined),
    async run(path) {
      records.commit(buildNameWrites(records.get(path), path))
    },
  }
}

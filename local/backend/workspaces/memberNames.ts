import { normalizeUserDoc } from '../../../shared/account/userDoc.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { Job } from '../../background.ts'
import { mergeRecord, type RecordData } from '../../documents/records.ts'
import type { Services } from '../../services.ts'

/** Tells a person's colleagues what to call them. Nobody else can read the record in which their name stands. */
export function memberNameJob({ records }: Services): Job {
  const renamings = (user: RecordData | undefined, path: string) => {
    const { displayName: name, workspaceIds } = normalizeUserDoc(user)
    return workspaceIds
      .map((wsId) => pathIn(`workspaces/${wsId}`, 'members', path.split('/')[1]))
      .filter((member) => records.get(member) && (records.get(member)?.name ?? '') !== name)
      .map((member) => mergeRecord(member, { name }))
  }
  return {
    path: /^users\/[^/]+$/,
    dueAt: (user, path) => (renamings(user, path).length > 0 ? 0 : undefined),
    async run(path) {
      records.commit(renamings(records.get(path), path))
    },
  }
}

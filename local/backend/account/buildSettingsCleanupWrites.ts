import { normalizeUserDoc } from '../../../shared/account/userDoc.ts'
import { type DocumentFilter, patchRecord, type Records } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'

/**
 * Returns the writes that remove a deleted workspace from user settings. Searches all users, because former members'
 * settings may still name it.
 */
export function buildSettingsCleanupWrites(records: Records, workspace: string): Write[] {
  const wsId = idInPath(workspace)
  const mentionsWorkspace: DocumentFilter = (_id, { dashboards, defaultWorkspaceId }) =>
    dashboards?.mapValue?.fields?.[wsId] || defaultWorkspaceId?.stringValue === wsId
  return records.list('users', mentionsWorkspace).flatMap(({ id, ...user }) => {
    const { dashboards, defaultWorkspaceId } = normalizeUserDoc(user)
    const fieldPaths = [
      ...(dashboards[wsId] ? [['dashboards', wsId]] : []),
      ...(defaultWorkspaceId === wsId ? [['defaultWorkspaceId']] : []),
    ]
    const changes = fieldPaths.map((path) => ({ path, value: undefined }))
    return changes.length > 0 ? [patchRecord(`users/${id}`, changes)] : []
  })
}

/*
 * Builds patches for the users whose settings name the workspace, and leaves committing them to
 * the caller. A filter on the raw stored fields narrows the users first, then the normalized
 * document decides which paths to patch.
 */
import { normalizeUserDoc } from '../../../shared/account/userDoc.ts'
import { type IsWanted, patchRecord, type Records } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'

/** Removes a workspace from the settings of all users, including former members. */
export function removeWorkspaceSettings(records: Records, workspace: string): Write[] {
  const wsId = idInPath(workspace)
  const isNamed: IsWanted = (_id, { dashboards, defaultWorkspaceId }) =>
    dashboards?.mapValue?.fields?.[wsId] || defaultWorkspaceId?.stringValue === wsId
  return records.list('users', isNamed).flatMap(({ id, ...user }) => {
    const { dashboards, defaultWorkspaceId } = normalizeUserDoc(user)
    const named = [
      ...(dashboards[wsId] ? [['dashboards', wsId]] : []),
      ...(defaultWorkspaceId === wsId ? [['defaultWorkspaceId']] : []),
    ]
    const changes = named.map((path) => ({ path, value: undefined }))
    // A user can pass the raw filter and still have nothing named after normalization, and then
    // gets no write.
    return changes.length > 0 ? [patchRecord(`users/${id}`, changes)] : []
  })
}

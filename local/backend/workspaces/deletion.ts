import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { type Records, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import type { Area } from '../area.ts'
import { buildWorkspaceIdsWrite } from './memberships.ts'

/** The record at this path stays for ever. It says whether the deleted workspace was suspended. */
const deletedWorkspacePath = (wsId: string) => `localEndedWorkspaces/${wsId}`

/**
 * Other workspaces can't take over reserved sender and page addresses. Those of a suspended workspace stay reserved
 * after its deletion, because people may still have its harmful e-mails and links.
 */
export const areAddressesReserved = (records: Records, workspace: string): boolean =>
  records.has(workspace) || records.field(deletedWorkspacePath(idInPath(workspace)), 'wasSuspended') === true

/**
 * After this, `Records` finds nothing in the workspace, and writes only deletions there. `deletionJob` deletes the rest
 * in the background.
 */
export function startWorkspaceDeletion({ records, clock }: Services, wsId: string): void {
  const path = `workspaces/${wsId}`
  const members = records.list(collectionPath(path, 'members'))
  const startedAt = new Date(clock.now())
  records.commit([
    { path, delete: true },
    ...members.flatMap(({ id }): Write[] => [
      { path: recordPath(path, 'members', id), delete: true },
      buildWorkspaceIdsWrite(records, id, [wsId]),
    ]),
    setRecord(`localDeletions/${wsId}`, { startedAt }),
    setRecord(deletedWorkspacePath(wsId), {
      at: startedAt,
      wasSuspended: isWorkspaceSuspended(records, path),
    }),
  ])
}

export const deletionJob = (services: Services, areas: Area[]): Job => ({
  path: /^localDeletions\/[^/]+$/,
  dueAt: () => 0,
  async run(path) {
    const { documents, records, files } = services
    const workspace = `workspaces/${idInPath(path)}`
    records.commit([
      ...areas.flatMap(({ cleanUpWorkspace }) => cleanUpWorkspace?.(services, workspace) ?? []),
      ...Array.from(documents.descendants(workspace), (document) => ({ path: document.path, delete: true })),
    ])
    files.removeTree(workspace, { path, delete: true })
  },
})

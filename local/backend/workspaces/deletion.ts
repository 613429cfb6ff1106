import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { waitForTurn } from '../../createPause.ts'
import { type Records, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import type { Area } from '../area.ts'
import { buildWorkspaceIdsWrite } from './memberships.ts'

const BATCH_SIZE = 200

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
  async run(path, stopping) {
    const { documents, records, files } = services
    const workspace = `workspaces/${idInPath(path)}`
    const cleanUps = areas.flatMap(({ cleanUpWorkspace }) => cleanUpWorkspace ?? [])
    function* buildDeletions(): Iterable<Write> {
      for (const document of documents.descendants(workspace)) yield { path: document.path, delete: true }
    }
    // Each clean-up lists its deletions only when its turn comes. An older list could contain the workspace's address,
    // which another workspace may have taken over meanwhile.
    for (const remove of [...cleanUps, buildDeletions]) {
      for (const batch of splitIntoBatches(remove(services, workspace))) {
        if (stopping.aborted) return
        records.commit(batch)
        await waitForTurn()
      }
    }
    for (const batch of splitIntoBatches(files.list(`${workspace}/`))) {
      if (stopping.aborted) return
      files.removeAll(batch)
      await waitForTurn()
    }
    records.remove(path)
  },
})

function* splitIntoBatches<Item>(items: Iterable<Item>): Iterable<Item[]> {
  let batch: Item[] = []
  for (const item of items) {
    batch.push(item)
    if (batch.length < BATCH_SIZE) continue
    yield batch
    batch = []
  }
  yield batch
}

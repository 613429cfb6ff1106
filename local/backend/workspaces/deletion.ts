import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import type { Job } from '../../background.ts'
import { type Records, setRecord } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import { ownTurn } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { isShutOff } from '../../standing.ts'
import type { Area } from '../area.ts'
import { unlistWrite } from './memberships.ts'

/** After deleting this many records or files, the job lets other work run. */
const PORTION = 200

/** These records are never deleted: old links still contain the workspace's id, so no new workspace may get it. */
const endedPath = (wsId: string) => `localEndedWorkspaces/${wsId}`

export const hasEnded = (records: Records, wsId: string): boolean =>
  records.get(endedPath(wsId)) !== undefined

/**
 * Whether the addresses of a workspace stay reserved. They do while it exists, and forever if it was suspended, because
 * what it has sent may still do harm.
 */
export const keepsAddresses = (records: Records, workspace: string): boolean =>
  records.has(workspace) || records.field(endedPath(idInPath(workspace)), 'wasSuspended') === true

/**
 * Deletes a workspace's own record and its members in one commit. From then on, nothing in it can be found, written or
 * run. `deletionJob` removes the rest in the background.
 */
export function endWorkspace({ records, clock }: Services, wsId: string): void {
  const path = `workspaces/${wsId}`
  const members = records.list(collectionIn(path, 'members'))
  const startedAt = new Date(clock.now())
  records.commit([
    { path, delete: true },
    ...members.flatMap(({ id }): Write[] => [
      { path: pathIn(path, 'members', id), delete: true },
      unlistWrite(records, id, [wsId]),
    ]),
    setRecord(`localDeletions/${wsId}`, { startedAt }),
    setRecord(endedPath(wsId), { at: startedAt, wasSuspended: isShutOff(records, path) }),
  ])
}

/**
 * Deletes workspaces that an earlier version has only half deleted. That version removed them from their members' lists
 * first, so they went on publishing without anybody seeing them.
 */
export function endHiddenWorkspaces(services: Services): void {
  const { records } = services
  const users = records.list<{ workspaceIds?: string[] }>('users')
  const listed = new Set(users.flatMap(({ workspaceIds = [] }) => workspaceIds))
  for (const { id } of records.list('workspaces')) {
    if (!listed.has(id) && records.list(collectionIn(`workspaces/${id}`, 'members')).length > 0)
      endWorkspace(services, id)
  }
}

/** Removes the remaining data of deleted workspaces from all areas. Continues after a restart. */
export const deletionJob = (services: Services, areas: Area[]): Job => ({
  path: /^localDeletions\/[^/]+$/,
  dueAt: () => 0,
  async run(path, stopping) {
    const { documents, records, files } = services
    const workspace = `workspaces/${idInPath(path)}`
    const keepers = areas.flatMap(({ removeKept }) => removeKept ?? [])
    function* removeBelow(): Iterable<Write> {
      for (const document of documents.below(workspace)) yield { path: document.path, delete: true }
    }
    // Each function runs only when its turn comes: until then, something that it removes, such as an address, may have
    // got a new owner.
    for (const remove of [...keepers, removeBelow]) {
      for (const portion of portionsOf(remove(services, workspace))) {
        if (stopping.aborted) return
        records.commit(portion)
        await ownTurn()
      }
    }
    for (const portion of portionsOf(files.list(`${workspace}/`))) {
      if (stopping.aborted) return
      files.removeAll(portion)
      await ownTurn()
    }
    records.remove(path)
  },
})

function* portionsOf<Item>(items: Iterable<Item>): Iterable<Item[]> {
  let portion: Item[] = []
  for (const item of items) {
    portion.push(item)
    if (portion.length < PORTION) continue
    yield portion
    portion = []
  }
  yield portion
}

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

/** After so many records or files others get their turn. */
const PORTION = 200

/** They stay for good: the links that people have got from a workspace still name it, and no other may answer there. */
const endedPath = (wsId: string) => `localEndedWorkspaces/${wsId}`

export const hasEnded = (records: Records, wsId: string): boolean =>
  records.get(endedPath(wsId)) !== undefined

/** Whether nobody else can have the addresses of a workspace: it is there, or what it has sent may still do harm. */
export const keepsAddresses = (records: Records, workspace: string): boolean =>
  records.has(workspace) || records.field(endedPath(idInPath(workspace)), 'wasSuspended') === true

/**
 * Ends a workspace in one commit: from then on nobody is a member, nothing can be found or written in it, and nothing
 * goes on there. What is left of it goes by and by.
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
 * Ends the workspaces that an earlier version left half deleted. It took them from the lists of their members before
 * anything else, so that nobody saw them while they went on publishing.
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

/** Removes what is left of a deleted workspace, wherever the areas keep it, also after a restart. */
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
    // Each is asked when its turn comes: what it kept, such as an address, may by then belong to somebody else.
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

import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import type { Job } from '../../background.ts'
import { roleIn } from '../../documents/membership.ts'
import { anyPathOf, mergeRecord, setRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import { ownTurn } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { byAssignee } from './findConversations.ts'

/** Batch size. Other requests are served between two batches. */
const PORTION = 200

/**
 * Queues a job that unassigns all conversations of a member who can't answer any more. There may be thousands of them.
 */
export const unassignWrites = ({ documents }: Services, wsId: string, uid: string): Write[] =>
  documents.find(collectionIn(`workspaces/${wsId}`, 'conversations'), byAssignee, uid, 1).length > 0
    ? [setRecord(pathIn(`workspaces/${wsId}`, 'formerAssignees', uid), {})]
    : []

export const unassignJob = ({ documents, records }: Services): Job => ({
  path: anyPathOf('formerAssignees'),
  dueAt: () => 0,
  async run(path, stopping) {
    const workspace = workspaceOf(path)
    const uid = idInPath(path)
    const theirs = () => documents.find(collectionIn(workspace, 'conversations'), byAssignee, uid, PORTION)
    // The member may have got their role back meanwhile.
    while (!mayEdit(roleIn(documents, idInPath(workspace), uid) ?? null) && theirs().length > 0) {
      if (stopping.aborted) return
      records.commit(theirs().map((document) => mergeRecord(document.path, { assignedTo: null })))
      await ownTurn()
    }
    records.remove(path)
  },
})

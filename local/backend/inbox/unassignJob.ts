import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { waitForTurn } from '../../createPause.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord, pathPatternOf, setRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { byAssignee } from './findConversations.ts'

/** Other requests are served between two batches. */
const BATCH_SIZE = 200

/** Queues `unassignJob`, which takes the conversations away from a member who may no longer answer them. */
export const buildUnassignWrites = ({ documents }: Services, wsId: string, uid: string): Write[] =>
  documents.find(collectionPath(`workspaces/${wsId}`, 'conversations'), byAssignee, uid, 1).length > 0
    ? [setRecord(recordPath(`workspaces/${wsId}`, 'formerAssignees', uid), {})]
    : []

export const unassignJob = ({ documents, records }: Services): Job => ({
  path: pathPatternOf('formerAssignees'),
  dueAt: () => 0,
  async run(path, stopping) {
    const workspace = workspaceOf(path)
    const uid = idInPath(path)
    const findBatch = () =>
      documents.find(collectionPath(workspace, 'conversations'), byAssignee, uid, BATCH_SIZE)
    // The member may have got their role back meanwhile.
    while (!mayEdit(roleIn(documents, idInPath(workspace), uid) ?? null) && findBatch().length > 0) {
      if (stopping.aborted) return
      records.commit(findBatch().map((document) => mergeRecord(document.path, { assignedTo: null })))
      await waitForTurn()
    }
    records.remove(path)
  },
})

/*
 * Takes a former assignee's conversations away in two steps. `buildUnassignWrites` returns the
 * write for a record named by the member's id, or nothing if no conversation is assigned to them.
 * `unassignJob` picks up such records by their path pattern, checks the role again and clears
 * `assignedTo`.
 */
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord, pathPatternOf, setRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { byAssignee } from './findConversations.ts'

/** Queues `unassignJob`, which takes the conversations away from a member who may no longer answer them. */
export const buildUnassignWrites = ({ documents }: Services, wsId: string, uid: string): Write[] =>
  documents.find(collectionPath(`workspaces/${wsId}`, 'conversations'), byAssignee, uid, 1).length > 0
    ? [setRecord(recordPath(`workspaces/${wsId}`, 'formerAssignees', uid), {})]
    : []

export const unassignJob = ({ documents, records }: Services): Job => ({
  path: pathPatternOf('formerAssignees'),
  // Time 0 is long past, so the job is due as soon as its record exists.
  dueAt: () => 0,
  async run(path) {
    const workspace = workspaceOf(path)
    const uid = idInPath(path)
    // The member may have got their role back meanwhile.
    const mayAnswer = mayEdit(roleIn(documents, idInPath(workspace), uid) ?? null)
    const assigned = mayAnswer
      ? []
      : documents.find(collectionPath(workspace, 'conversations'), byAssignee, uid)
    // The record goes in the same commit, also when the member may answer again and nothing is
    // cleared; otherwise the job would stay due.
    records.commit([
      ...assigned.map((document) => mergeRecord(document.path, { assignedTo: null })),
      { path, delete: true },
    ])
  },
})

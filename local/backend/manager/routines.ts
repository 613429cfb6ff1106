/*
 * Lets editors save, delete and run the routines of a workspace. Saving works out the next time
 * and decides whose rights the scheduled runs will have, while a run by hand uses the caller's own
 * rights. Both check that a given routine still exists before they go on.
 */
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { MAX_ROUTINE_LENGTHS, routineRecipients } from '../../../shared/manager/routines.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord, newId } from '../../documents/records.ts'
import { type Call, type OperationsOf, refuse, refuseWith, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'
import { buildRoutineZoneWrite, findNextRoutineTime } from './routineTimes.ts'
import { runRoutine } from './runRoutine.ts'

export const routines = {
  managerSaveRoutine(call) {
    const { records, documents, argument } = call
    const { wsId, workspace, caller } = requireEditor(call)
    const path = argument.routineId
      ? requireRoutine(call, wsId, argument.routineId)
      : recordPath(workspace, 'managerRoutines', newId())
    const stored = records.readOrEmpty('managerRoutines', path)
    const { createdBy = '' } = stored
    // The caller's mail choice must not touch that of other members. If the recipients are Saga
    // and Ove and Saga saves with mail off, Ove alone remains.
    const others = routineRecipients(stored).filter((uid) => uid !== caller.uid)
    const { schedule, enabled } = argument
    // Scheduled runs have the rights of `createdBy`. The caller becomes the creator of a new routine, and of one whose
    // creator may no longer edit.
    const isTakenOver = !mayEdit(roleIn(documents, wsId, createdBy) ?? null)
    // Checked before anything is written, so a refused prompt leaves the stored routine as it was.
    const prompt = requirePrompt(call)
    const clearsError = isTakenOver || prompt !== stored.prompt
    records.commit([
      mergeRecord(path, {
        name: argument.name,
        prompt,
        schedule,
        enabled,
        emailTo: argument.email ? [...others, caller.uid] : others,
        ...(isTakenOver && { createdBy: caller.uid }),
        // An error of the old prompt or the former creator may not apply any more.
        ...(clearsError && { lastError: null }),
        nextRunAt: enabled ? findNextRoutineTime(call, workspace, schedule) : null,
      }),
      buildRoutineZoneWrite(call, workspace),
    ])
  },

  managerDeleteRoutine(call) {
    const { workspace } = requireEditor(call)
    call.records.remove(recordPath(workspace, 'managerRoutines', call.argument.routineId))
  },

  managerRunRoutine(call) {
    const { wsId, caller } = requireEditor(call)
    const path = requireRoutine(call, wsId, call.argument.routineId)
    // Without `fields` the planned next time stays as it is, so a run by hand doesn't replace the
    // scheduled one.
    const run = runRoutine(call, path, { uid: caller.uid })
    return 'problem' in run ? refuse(run.problem) : run
  },
} satisfies Partial<OperationsOf<ManagerOperations>>

/**
 * A merge creates a record that doesn't exist, so without this check saving a deleted routine
 * would bring it back.
 */
function requireRoutine(call: Call, wsId: string, routineId: string): string {
  const path = recordPath(`workspaces/${wsId}`, 'managerRoutines', routineId)
  if (!call.records.get(path)) refuseWith(call, REFUSALS, 'routineGone')
  return path
}

function requirePrompt(call: Call<{ prompt: string }>): string {
  const { prompt } = call.argument
  const { prompt: n } = MAX_ROUTINE_LENGTHS
  if (!prompt) refuseWith(call, REFUSALS, 'noPrompt')
  // A prompt of exactly `n` characters is still accepted.
  if (prompt.length > n) refuseWith(call, REFUSALS, 'longPrompt', { n })
  return prompt
}

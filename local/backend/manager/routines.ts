import {
  normalizeSchedule,
  ROUTINE_LENGTHS,
  type RoutineSchedule,
  routineRecipients,
} from '../../../shared/manager/routines.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { recordOf, shortTextOf } from '../../../shared/stored.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenId, givenText, type Operations, refuse, requireEditor } from '../call.ts'
import { attemptIdOf } from './attemptId.ts'
import { nextRoutineTime, noteZone } from './routineTimes.ts'
import { runRoutine } from './runRoutine.ts'

export const routines: Operations = {
  managerSaveRoutine(call) {
    const { records, documents, argument } = call
    const { wsId, workspace, caller } = requireEditor(call)
    const path = argument.routineId
      ? storedRoutine(call, wsId)
      : pathIn(workspace, 'managerRoutines', attemptIdOf(call))
    const stored = records.readOrEmpty('managerRoutines', path)
    const { createdBy = '' } = stored
    const others = routineRecipients(stored).filter((uid) => uid !== caller.uid)
    const schedule = scheduleOf(call)
    const enabled = argument.enabled !== false
    // Whoever looks after the routine of somebody who has left lends it their rights.
    const isTakenOver = !mayEdit(roleIn(documents, wsId, createdBy) ?? null)
    const prompt = promptOf(call)
    const isMended = isTakenOver || prompt !== stored.prompt
    records.commit([
      mergeRecord(path, {
        name: shortTextOf(argument.name, ROUTINE_LENGTHS.name),
        prompt,
        schedule,
        enabled,
        emailTo: argument.email === true ? [...others, caller.uid] : others,
        ...(isTakenOver && { createdBy: caller.uid }),
        // What went wrong with other words says nothing of these.
        ...(isMended && { lastError: null }),
        nextRunAt: enabled ? nextRoutineTime(call, workspace, schedule) : null,
      }),
      noteZone(call, workspace),
    ])
  },

  managerDeleteRoutine(call) {
    const { workspace } = requireEditor(call)
    call.records.remove(pathIn(workspace, 'managerRoutines', givenId(call, 'routineId')))
  },

  managerRunRoutine(call) {
    const { wsId, caller } = requireEditor(call)
    const run = runRoutine(call, storedRoutine(call, wsId), { runId: attemptIdOf(call), uid: caller.uid })
    return 'problem' in run ? refuse(run.problem) : run
  },
}

function storedRoutine(call: Call, wsId: string): string {
  const path = pathIn(`workspaces/${wsId}`, 'managerRoutines', givenId(call, 'routineId'))
  if (!call.records.get(path))
    refuse('This routine has been deleted. Save it once more if you still need it.')
  return path
}

function promptOf(call: Call): string {
  const { prompt: max } = ROUTINE_LENGTHS
  const prompt = givenText(call, 'prompt', { max: Number.POSITIVE_INFINITY })
  if (!prompt) refuse('Write what I should do each time.')
  if (prompt.length > max) refuse(`That is too long for a routine. Say it in at most ${max} characters.`)
  return prompt
}

function scheduleOf({ argument }: Call): RoutineSchedule {
  const given = recordOf(argument.schedule)
  const schedule = normalizeSchedule(given)
  if (Object.entries(schedule).some(([part, value]) => given[part] !== value)) {
    throw new StatusError('INVALID_ARGUMENT', 'Choose when the routine shall run.')
  }
  return schedule
}

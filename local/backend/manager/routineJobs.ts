import { normalizeRoutine } from '../../../shared/manager/routines.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { normalizeWorkspace, zoneOf } from '../../../shared/workspaces/workspaces.ts'
import type { Job } from '../../background.ts'
import { anyPathOf, mergeRecord, workspaceOf } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { zoneIn } from '../../zoneIn.ts'
import { runIdOf } from './attemptId.ts'
import { nextRoutineTime, noteZone } from './routineTimes.ts'
import { runRoutine } from './runRoutine.ts'

/** Runs each routine at its time. What was missed while the computer was off is made up for once. */
export const routineJob = (services: Services): Job => ({
  path: anyPathOf('managerRoutines'),
  dueAt(record) {
    const { enabled, nextRunAt } = normalizeRoutine(record, '')
    return enabled === false ? undefined : (nextRunAt?.getTime() ?? 0)
  },
  async run(path) {
    const { records } = services
    const workspace = workspaceOf(path)
    const routine = records.readOrEmpty('managerRoutines', path)
    const { id, nextRunAt, createdBy } = routine
    const plan = { nextRunAt: nextRoutineTime(services, workspace, routine.schedule) }
    // Another program has written it, and left its times to us.
    if (!nextRunAt) records.commit([mergeRecord(path, plan), noteZone(services, workspace)])
    else runRoutine(services, path, { runId: runIdOf(id, nextRunAt), uid: createdBy, plan })
  },
})

/** Plans a workspace's routines anew when its clock is another than `routineZone`, by which they were planned. */
export const routineZoneJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+$/,
  dueAt(workspace) {
    const { routineZone } = workspace
    return routineZone && routineZone !== zoneOf(normalizeWorkspace(workspace, '')) ? 0 : undefined
  },
  async run(workspace) {
    const { records, clock } = services
    const planned = records
      .listIn(workspace, 'managerRoutines')
      // One that is due now runs first.
      .filter(({ enabled, nextRunAt }) => enabled !== false && Number(nextRunAt) > clock.now())
    records.commit([
      mergeRecord(workspace, { routineZone: zoneIn(services.records, workspace) }),
      ...planned.map(({ id, schedule }) =>
        mergeRecord(pathIn(workspace, 'managerRoutines', id), {
          nextRunAt: nextRoutineTime(services, workspace, schedule),
        }),
      ),
    ])
  },
})

import { normalizeRoutine } from '../../../shared/manager/routines.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { normalizeWorkspace, zoneOf } from '../../../shared/workspaces/workspaces.ts'
import { mergeRecord, pathPatternOf, workspaceOf } from '../../documents/records.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'
import { buildRoutineZoneWrite, findNextRoutineTime } from './routineTimes.ts'
import { runRoutine } from './runRoutine.ts'

/**
 * Runs the routines, which are prompts that the agent gets on a schedule. If the server was off, a routine that was
 * missed several times runs once.
 */
export const routineJob = (services: Services): Job => ({
  path: pathPatternOf('managerRoutines'),
  dueAt(record) {
    const { enabled, nextRunAt } = normalizeRoutine(record, '')
    return enabled === false ? undefined : (nextRunAt?.getTime() ?? 0)
  },
  async run(path) {
    const { records } = services
    const workspace = workspaceOf(path)
    const routine = records.readOrEmpty('managerRoutines', path)
    const { nextRunAt, createdBy } = routine
    const update = { nextRunAt: findNextRoutineTime(services, workspace, routine.schedule) }
    // A routine that `managerSaveRoutine` has not written may lack `nextRunAt`. It then gets its next time instead of
    // running now.
    if (!nextRunAt) records.commit([mergeRecord(path, update), buildRoutineZoneWrite(services, workspace)])
    else runRoutine(services, path, { uid: createdBy, fields: update })
  },
})

/** Reschedules the routines after a change of the workspace's time zone. */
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
      // Leaves out a routine that is due now, because it must run before it gets its next time.
      .filter(({ enabled, nextRunAt }) => enabled !== false && Number(nextRunAt) > clock.now())
    records.commit([
      mergeRecord(workspace, { routineZone: timeZoneOf(services.records, workspace) }),
      ...planned.map(({ id, schedule }) =>
        mergeRecord(recordPath(workspace, 'managerRoutines', id), {
          nextRunAt: findNextRoutineTime(services, workspace, schedule),
        }),
      ),
    ])
  },
})

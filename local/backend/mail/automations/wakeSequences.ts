import { fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import type { RecordServices } from '../../../services.ts'
import { runningIn } from './joining.ts'
import { sequencesPath } from './sequenceRecord.ts'

/** Where a workspace or its sender was opened or closed, or an import cleared. */
const GATES = /^workspaces\/[^/]+(?:\/mailSettings\/sender|\/imports\/[^/]+)?$/

/** Lets automations that something keeps back look again whether they may go on. */
export const wakeSequences =
  ({ records, clock }: RecordServices): Follower =>
  (changes) => {
    const workspaces = new Set(
      changes.filter(({ path, after }) => after && GATES.test(path)).map(({ path }) => workspaceOf(path)),
    )
    return [...workspaces].flatMap((workspace) =>
      runningIn(records, workspace)
        .filter(({ waiting }) => waiting)
        .map(({ id }) => fieldsWrite(`${sequencesPath(workspace)}/${id}`, { nextAt: new Date(clock.now()) })),
    )
  }

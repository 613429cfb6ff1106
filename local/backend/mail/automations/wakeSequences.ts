import { fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import type { RecordServices } from '../../../services.ts'
import { runningIn } from './joining.ts'
import { sequencesPath } from './sequenceRecord.ts'

/** Where a workspace or its sender was opened or closed, an import cleared, or the clock set to another zone. */
const GATES = /^workspaces\/[^/]+(?:\/mailSettings\/sender|\/imports\/[^/]+)?$/

/** Lets automations that may be kept back look again whether they can go on. */
export const wakeSequences =
  ({ records, clock }: RecordServices): Follower =>
  (changes) => {
    const workspaces = new Set(
      changes.filter(({ path, after }) => after && GATES.test(path)).map(({ path }) => workspaceOf(path)),
    )
    return [...workspaces].flatMap((workspace) =>
      runningIn(records, workspace)
        .filter(({ waiting, window }) => waiting || window)
        .map(({ id }) => fieldsWrite(`${sequencesPath(workspace)}/${id}`, { nextAt: new Date(clock.now()) })),
    )
  }

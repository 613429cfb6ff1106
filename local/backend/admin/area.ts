import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { Area } from '../area.ts'
import { removeLog } from './adminLog.ts'
import { aiCost } from './aiCost.ts'
import { adminArguments } from './arguments.ts'
import { earlyAccess } from './earlyAccess.ts'
import { everyWorkspace } from './everyWorkspace.ts'
import { mailOperations } from './mailOperations.ts'
import { morningMailJob } from './morningMail.ts'
import { notes } from './notes.ts'
import { operators } from './operators.ts'
import { followSending } from './ownSwitch.ts'
import { pageModeration } from './pageModeration.ts'
import { people } from './people.ts'
import { planMetrics } from './planMetrics.ts'
import { suspending } from './suspending.ts'

export const admin = {
  operations: {
    ...operators,
    ...mailOperations,
    ...suspending,
    ...everyWorkspace,
    ...people,
    ...earlyAccess,
    ...pageModeration,
    ...notes,
    ...aiCost,
    ...planMetrics,
  },
  arguments: adminArguments,
  jobs: (services) => [morningMailJob(services)],
  followers: (services) => [followSending(services)],
  removeKept: ({ records }, workspace) => removeLog(records, workspace),
} satisfies Area<AdminOperations>

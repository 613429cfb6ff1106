import type { Area } from '../area.ts'
import { removeLog } from './adminLog.ts'
import { mailOperations } from './mailOperations.ts'
import { morningMailJob } from './morningMail.ts'
import { operators } from './operators.ts'
import { followSending } from './ownSwitch.ts'
import { suspending } from './suspending.ts'

export const admin: Area = {
  operations: { ...operators, ...mailOperations, ...suspending },
  jobs: (services) => [morningMailJob(services)],
  followers: (services) => [followSending(services)],
  removeKept: ({ records }, workspace) => removeLog(records, workspace),
}

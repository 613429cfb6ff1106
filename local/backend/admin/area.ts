/*
 * Puts the admin area together from its modules: the operations that operators can call, the
 * readers for their arguments, a background job, a commit trigger and the clean-up for a
 * workspace. Jobs and triggers are given as functions, so they are built only once the services
 * are passed in.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { Area } from '../area.ts'
import { buildLogRemovalWrites } from './adminLog.ts'
import { aiCost } from './aiCost.ts'
import { adminArguments } from './arguments.ts'
import { earlyAccess } from './earlyAccess.ts'
import { growthMetrics } from './growthMetrics.ts'
import { mailOperations } from './mailOperations.ts'
import { morningMailJob } from './morningMail.ts'
import { notes } from './notes.ts'
import { overviewOperations } from './overviewOperations.ts'
import { pageModeration } from './pageModeration.ts'
import { people } from './people.ts'
import { sendingSwitchFollower } from './sendingSwitchFollower.ts'
import { suspending } from './suspending.ts'
import { workspaceOperations } from './workspaceOperations.ts'

/**
 * The spreads merge in order, so if two modules define an operation with the same name, the later
 * one replaces the earlier one without an error.
 */
export const admin = {
  operations: {
    ...overviewOperations,
    ...mailOperations,
    ...suspending,
    ...workspaceOperations,
    ...people,
    ...earlyAccess,
    ...pageModeration,
    ...notes,
    ...aiCost,
    ...growthMetrics,
  },
  arguments: adminArguments,
  jobs: (services) => [morningMailJob(services)],
  commitTriggers: (services) => [sendingSwitchFollower(services)],
  cleanUpWorkspace: ({ records }, workspace) => buildLogRemovalWrites(records, workspace),
} satisfies Area<AdminOperations>

/*
 * Gathers the manager's operations, the readers of their arguments and its background jobs into
 * one area; `satisfies` checks the shape while keeping the exact types of the parts.
 */
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import type { Area } from '../area.ts'
import { managerArguments } from './arguments.ts'
import { chat } from './chat.ts'
import { plans } from './plans.ts'
import { routineJob, routineZoneJob } from './routineJobs.ts'
import { routines } from './routines.ts'
import { suggestions } from './suggestions.ts'

export const manager = {
  operations: { ...chat, ...plans, ...routines, ...suggestions },
  arguments: managerArguments,
  jobs: (services) => [routineJob(services), routineZoneJob(services)],
} satisfies Area<ManagerOperations>

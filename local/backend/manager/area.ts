import type { Area } from '../area.ts'
import { chat } from './chat.ts'
import { plans } from './plans.ts'
import { routineJob, routineZoneJob } from './routineJobs.ts'
import { routines } from './routines.ts'
import { suggestions } from './suggestions.ts'

export const manager: Area = {
  operations: { ...chat, ...plans, ...routines, ...suggestions },
  jobs: (services) => [routineJob(services), routineZoneJob(services)],
}

/*
 * Gathers the operations, argument readers, jobs and routes for channels into one `Area`.
 */
import type { ChannelOperations } from '../../../shared/channels/operations.ts'
import type { Area } from '../area.ts'
import { analytics, analyticsJob } from './analytics.ts'
import { channelArguments } from './arguments.ts'
import { boards } from './boards.ts'
import { connecting } from './connecting.ts'
import { messengerProfile } from './messengerProfile.ts'
import { reconnectMailJob } from './reconnectMail.ts'
import { REPORT_PATH, report, reportHandler, reportMailJob } from './report.ts'
import { summaryMailJob } from './summaryMail.ts'

/**
 * The operations are spread into one object, so a name used in two of the modules would silently
 * keep the later one. `satisfies` checks the result against the contract without widening its
 * type.
 */
export const channels = {
  operations: { ...analytics, ...boards, ...messengerProfile, ...connecting, ...report },
  arguments: channelArguments,
  jobs: (services) => [
    reportMailJob(services),
    summaryMailJob(services),
    reconnectMailJob(services),
    analyticsJob(services),
  ],
  routes: (services) => [[REPORT_PATH, reportHandler(services)]],
} satisfies Area<ChannelOperations>

/*
 * Gathers the operations, argument readers, nightly job, workspace cleanup and visitor routes of
 * pages into one object, which `satisfies` checks against `PageOperations` without widening its
 * type.
 */
import type { PageOperations } from '../../../shared/pages/operations.ts'
import type { Area } from '../area.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { pageArguments } from './arguments.ts'
import { nightlyPageJob } from './nightlyPageJob.ts'
import { buildHandleDeletions, pageAddresses } from './pageAddresses.ts'
import { pages as operations } from './pages.ts'
import { publishing } from './publishing.ts'
import { buildReportDeletions } from './visitors/reports.ts'
import { visitorRoutes } from './visitors/visitorRoutes.ts'

export const pages = {
  operations: { ...pageAddresses, ...operations, ...publishing },
  arguments: pageArguments,
  jobs: (services) => [nightlyPageJob(services)],
  // A workspace whose addresses are reserved keeps its handles claimed after its deletion, so that
  // nobody else can take them. Its reports are deleted either way.
  cleanUpWorkspace: ({ records }, workspace) => [
    ...(areAddressesReserved(records, workspace) ? [] : buildHandleDeletions(records, workspace)),
    ...buildReportDeletions(records, workspace),
  ],
  routes: visitorRoutes,
} satisfies Area<PageOperations>

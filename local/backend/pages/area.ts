import type { PageOperations } from '../../../shared/pages/operations.ts'
import type { Area } from '../area.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { pageArguments } from './arguments.ts'
import { nightlyPageJob } from './nightlyPageJob.ts'
import { pageAddresses, releasePageHandles } from './pageAddresses.ts'
import { pages as operations } from './pages.ts'
import { publishing } from './publishing.ts'
import { removeReports } from './visitors/reports.ts'
import { visitorAddresses } from './visitors/visitorAddresses.ts'

export const pages = {
  operations: { ...pageAddresses, ...operations, ...publishing },
  arguments: pageArguments,
  jobs: (services) => [nightlyPageJob(services)],
  cleanUpWorkspace: ({ records }, workspace) => [
    ...(areAddressesReserved(records, workspace) ? [] : releasePageHandles(records, workspace)),
    ...removeReports(records, workspace),
  ],
  routes: visitorAddresses,
} satisfies Area<PageOperations>

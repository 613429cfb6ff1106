import type { PageOperations } from '../../../shared/pages/operations.ts'
import type { Area } from '../area.ts'
import { keepsAddresses } from '../workspaces/deletion.ts'
import { pageArguments } from './arguments.ts'
import { nightlyPageJob } from './nightlyLook.ts'
import { pageAddresses, releasePageHandles } from './pageAddresses.ts'
import { pages as operations } from './pages.ts'
import { publishing } from './publishing.ts'
import { removeReports } from './visitors/reports.ts'
import { visitorAddresses } from './visitors/visitorAddresses.ts'

export const pages = {
  operations: { ...pageAddresses, ...operations, ...publishing },
  arguments: pageArguments,
  jobs: (services) => [nightlyPageJob(services)],
  removeKept: ({ records }, workspace) => [
    ...(keepsAddresses(records, workspace) ? [] : releasePageHandles(records, workspace)),
    ...removeReports(records, workspace),
  ],
  addresses: visitorAddresses,
} satisfies Area<PageOperations>

import type { Area } from '../area.ts'
import { comments } from './comments/comments.ts'
import { LINK_PATH, linkHandler } from './linkPage.ts'
import { links, removeLinks } from './links.ts'
import { flowJob } from './runFlow.ts'

export const flows: Area = {
  operations: { ...comments, ...links },
  jobs: (services) => [flowJob(services)],
  removeKept: ({ records }, workspace) => removeLinks(records, workspace),
  addresses: (services) => [[LINK_PATH, linkHandler(services)]],
}

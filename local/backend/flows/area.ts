import type { Area } from '../area.ts'
import { comments } from './comments/comments.ts'
import { LINK_PATH, linkHandler } from './openShortLink.ts'
import { flowJob } from './runFlow.ts'
import { links, removeLinks } from './shortLinks.ts'

export const flows: Area = {
  operations: { ...comments, ...links },
  jobs: (services) => [flowJob(services)],
  removeKept: ({ records }, workspace) => removeLinks(records, workspace),
  addresses: (services) => [[LINK_PATH, linkHandler(services)]],
}

/*
 * Gathers what the backend needs from auto-replies: operations with their argument readers, a job,
 * the clean-up of a workspace and a route. `satisfies` checks this against `Area` but keeps the
 * object's own precise type.
 */
import type { FlowOperations } from '../../../shared/flows/operations.ts'
import type { Area } from '../area.ts'
import { flowArguments } from './arguments.ts'
import { comments } from './comments/comments.ts'
import { LINK_PATH, linkHandler } from './linkHandler.ts'
import { flowJob } from './runFlow.ts'
import { buildLinkDeletionWrites, links } from './shortLinks.ts'

export const flows = {
  operations: { ...comments, ...links },
  arguments: flowArguments,
  jobs: (services) => [flowJob(services)],
  cleanUpWorkspace: ({ records }, workspace) => buildLinkDeletionWrites(records, workspace),
  routes: (services) => [[LINK_PATH, linkHandler(services)]],
} satisfies Area<FlowOperations>

/*
 * Lets an owner save the workspace's `utm` settings, which are merged into the `links` integration
 * record.
 */
import type { AppOperations } from '../../../shared/apps/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { type OperationsOf, requireOwner } from '../call.ts'

export const linkTags = {
  saveLinkTags(call) {
    const { workspace } = requireOwner(call)
    call.records.merge(recordPath(workspace, 'integrations', 'links'), { utm: call.argument.utm })
  },
} satisfies Partial<OperationsOf<AppOperations>>

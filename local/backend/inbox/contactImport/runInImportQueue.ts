import { createWorkspaceQueue } from '../../../createWorkspaceQueue.ts'

/** Runs a workspace's tasks one after the other, because a long contact list can take much memory. */
export const runInImportQueue = createWorkspaceQueue()

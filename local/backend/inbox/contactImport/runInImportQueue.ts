import { createWorkspaceQueue } from '../../../createWorkspaceQueue.ts'

/** Each workspace runs one task at a time, because a long contact list can take much memory. */
export const runInImportQueue = createWorkspaceQueue()

import { createWorkspaceQueue } from '../../../createWorkspaceQueue.ts'

/** Queue for work that holds a whole contact file in memory: each workspace runs one such task at a time. */
export const runInImportQueue = createWorkspaceQueue()

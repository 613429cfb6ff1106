import { createWorkspaceQueue } from '../../../createWorkspaceQueue.ts'

/** Each workspace runs one task at a time, because checking a contact file can take much memory. */
export const runInImportQueue = createWorkspaceQueue()

import { createWorkspaceQueue } from '../../../createWorkspaceQueue.ts'

/**
 * Each workspace runs one of these tasks at a time: checking a contact file, reading a Mailchimp list, or sending
 * contacts to Mailchimp. They can take much memory.
 */
export const runInImportQueue = createWorkspaceQueue()

/*
 * Lets tests read the last message of a chat straight from the records, in normalized form.
 */
import { normalizeManagerMessage } from '../../../shared/manager/agent.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { RecordServices } from '../../services.ts'

/** The agent's newest answer in a chat of the workspace `w1`. */
export function findNewestAnswer({ records }: RecordServices, threadId: string) {
  // Roles aren't checked: the newest message is an answer because answers are stored a millisecond
  // after their question.
  const [newest] = records
    .list(`workspaces/w1/managerThreads/${threadId}/messages`)
    .map((message) => normalizeManagerMessage(message, message.id))
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))
  // An empty chat gives an empty normalized message, never undefined.
  return newest ?? normalizeManagerMessage({}, '')
}

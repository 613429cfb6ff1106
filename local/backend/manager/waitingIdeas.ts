import { type Idea, normalizeIdea } from '../../../shared/manager/idea.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Records } from '../../documents/records.ts'

/** The ideas that wait for their post. The oldest first: they have waited longest. */
export const waitingIdeas = (records: Records, workspace: string): Idea[] =>
  records
    .list(`${workspace}/ideas`)
    .map((stored) => normalizeIdea(stored, stored.id))
    .filter(({ status, text }) => status === 'open' && text.trim())
    .sort((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt))

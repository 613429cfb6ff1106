import { startOf } from '../../../shared/cutText.ts'
import { type Idea, normalizeIdea } from '../../../shared/manager/idea.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Records } from '../../documents/records.ts'

/** No post takes more of one. */
const LONGEST = 10_000

/** The ideas that wait for their post. The oldest first: they have waited longest. */
export const waitingIdeas = (records: Records, workspace: string): Idea[] =>
  records
    .list(`${workspace}/ideas`)
    .map((stored) => normalizeIdea(stored, stored.id))
    .map((idea) => ({ ...idea, text: startOf(idea.text, LONGEST) }))
    .filter(({ status, text }) => status === 'open' && text.trim())
    .sort((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt))

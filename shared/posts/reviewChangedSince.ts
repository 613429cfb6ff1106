import { timestampMs } from '../timestampMs.ts'
import { isEditable, type Post } from './post.ts'

/** Tolerance, since the two times may come from different clocks. */
const TOLERANCE_MS = 5000

/** Whether an editable post has changed since the reviewer opened the page on which they answered. */
export function reviewChangedSince({ review, updatedAt, status, waitingSince }: Partial<Post>): boolean {
  const [answeredAt, changedAt] = [timestampMs(review?.at), timestampMs(updatedAt)]
  // Publishing and its retries also change `updatedAt`.
  if (!answeredAt || !changedAt || review?.state === 'pending' || waitingSince || !isEditable(status))
    return false
  return changedAt - answeredAt > TOLERANCE_MS
}

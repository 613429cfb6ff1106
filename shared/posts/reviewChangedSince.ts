import { timestampMs } from '../timestampMs.ts'
import { isEditable, type Post } from './post.ts'

/** Tolerance, since `review.at` and `updatedAt` may come from different clocks. */
const TOLERANCE_MS = 5000

/**
 * Whether an editable post has changed since the reviewer loaded it (`review.at`), so that their answer is about an
 * older version.
 */
export function reviewChangedSince({ review, updatedAt, status, waitingSince }: Partial<Post>): boolean {
  const [answeredAt, changedAt] = [timestampMs(review?.at), timestampMs(updatedAt)]
  // Publishing changes `updatedAt` too. So a post doesn't count as changed once its publishing has begun, even while it
  // waits for a retry (`waitingSince`).
  if (!answeredAt || !changedAt || review?.state === 'pending' || waitingSince || !isEditable(status))
    return false
  return changedAt - answeredAt > TOLERANCE_MS
}

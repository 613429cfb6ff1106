import { timestampMs } from '../timestampMs.ts'
import { isEditable, type Post } from './post.ts'

/** Tolerance, since the two times may come from different clocks. */
const TOLERANCE_MS = 5000

/**
 * Whether members have edited the post since the client's answer. Once publishing starts, only the backend changes it.
 */
export function reviewChangedSince({ review, updatedAt, status, waitingSince }: Partial<Post>): boolean {
  const [answered, changed] = [timestampMs(review?.at), timestampMs(updatedAt)]
  if (!answered || !changed || review?.state === 'pending' || waitingSince || !isEditable(status))
    return false
  return changed - answered > TOLERANCE_MS
}

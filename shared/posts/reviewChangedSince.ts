import { timestampMs } from '../timestampMs.ts'
import { isEditable, type Post } from './post.ts'

/** The answer itself is a write too, and the clocks may differ a little. */
const SLACK_MS = 5000

/** Whether people have changed the post since its answer. Once it is on its way, the changes are the backend's. */
export function reviewChangedSince({ review, updatedAt, status, waitingSince }: Partial<Post>): boolean {
  const [answered, changed] = [timestampMs(review?.at), timestampMs(updatedAt)]
  if (!answered || !changed || review?.state === 'pending' || waitingSince || !isEditable(status))
    return false
  return changed - answered > SLACK_MS
}

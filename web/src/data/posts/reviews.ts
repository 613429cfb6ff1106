import type { Post, PostReview } from '../../../../shared/posts/post.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** The most posts that a client is asked about at once. */
export const REVIEW_MAX_POSTS = 30

export const createReview = serverOperation('createReview')

type ReviewState = NonNullable<PostReview['state']>

export const REVIEW_STATE_COLORS: Record<ReviewState, string> = {
  pending: 'var(--warn)',
  approved: 'var(--ok, #1f6b3a)',
  changes: 'var(--danger)',
}

/** The badges of the review's states. */
export const REVIEW_TONES: Record<ReviewState, string> = {
  pending: 'warn',
  approved: 'ok',
  changes: 'danger',
}

/** The review, while it still says something: nobody waits for an answer on a post that has gone out. */
export function shownReview({ review, status }: Partial<Post>): (PostReview & { state: ReviewState }) | null {
  if (!review?.state) return null
  const isOver = review.state === 'pending' && status !== 'draft' && status !== 'scheduled'
  return isOver ? null : { ...review, state: review.state }
}

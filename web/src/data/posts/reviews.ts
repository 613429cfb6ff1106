/*
 * Holds what the app needs for reviews of posts: the request to create one, the look of each
 * state, and the rule for whether a post's review still matters.
 */
import type { Post, PostReview } from '../../../../shared/posts/post.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** How many posts one review request may contain. The backend has the same limit. */
export const REVIEW_MAX_POSTS = 30

export const createReview = serverOperation('createReview')

type ReviewState = NonNullable<PostReview['state']>

export const REVIEW_STATE_COLORS: Record<ReviewState, string> = {
  pending: 'var(--warn)',
  approved: 'var(--ok, #1f6b3a)',
  changes: 'var(--danger)',
}

export const REVIEW_TONES: Record<ReviewState, string> = {
  pending: 'warn',
  approved: 'ok',
  changes: 'danger',
}

export function findCurrentReview({
  review,
  status,
}: Partial<Post>): (PostReview & { state: ReviewState }) | null {
  if (!review?.state) return null
  // A pending review lapses once the post is neither a draft nor scheduled, for example when it is
  // published. Approvals and requested changes stay visible in every status.
  const isObsolete = review.state === 'pending' && status !== 'draft' && status !== 'scheduled'
  return isObsolete ? null : { ...review, state: review.state }
}

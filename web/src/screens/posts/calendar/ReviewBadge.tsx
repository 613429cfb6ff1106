/*
 * Shows the state of a post's current review as a short coloured text, or nothing if there is
 * none. The tooltip has the longer text with the client's name, followed by the client's note if
 * there is one.
 */
import type { Post } from '../../../../../shared/posts/post.ts'
import { findCurrentReview, REVIEW_STATE_COLORS } from '../../../data/posts/reviews.ts'
import { useT } from '../../../i18n/useT.ts'

interface ReviewBadgeProps {
  post: Post
}

export function ReviewBadge({ post }: ReviewBadgeProps) {
  const { t } = useT()
  const review = findCurrentReview(post)
  if (!review) return null
  const { state, clientName: name = '', note } = review
  const stateText = t(`review.state.${state}`, { name })
  return (
    <span style={{ color: REVIEW_STATE_COLORS[state] }} title={note ? `${stateText}: ${note}` : stateText}>
      {t(`review.short.${state}`)}
    </span>
  )
}

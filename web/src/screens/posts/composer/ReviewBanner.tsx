/*
 * Shows the state of a post's current review, or nothing without a post or a review. The note
 * appears only in the state `changes`, even if the review has one in another state.
 */
import type { Post } from '../../../../../shared/posts/post.ts'
import { reviewChangedSince } from '../../../../../shared/posts/reviewChangedSince.ts'
import { findCurrentReview, REVIEW_TONES } from '../../../data/posts/reviews.ts'
import { useT } from '../../../i18n/useT.ts'

interface ReviewBannerProps {
  post: Partial<Post> | null
}

export function ReviewBanner({ post }: ReviewBannerProps) {
  const { t } = useT()
  const review = post && findCurrentReview(post)
  if (!review) return null
  // The empty default gives the translation a string when the client's name is missing.
  const { state, clientName: name = '', note } = review
  return (
    <div className={`bm-badge bm-badge-${REVIEW_TONES[state]} bm-message bm-review-banner`}>
      <p>{t(`review.state.${state}`, { name })}</p>
      {state === 'changes' && note && <p>{t('review.note', { note })}</p>}
      {reviewChangedSince(post) && <p>{t('review.changedSince')}</p>}
    </div>
  )
}

/*
 * Lists a workspace's campaigns with their status, size and delivery counts, and offers the
 * decision that fits the status. A campaign in review can be approved or sent back, and a paused
 * one can be resumed. Other statuses are shown without buttons.
 */
import type { MailReviewCampaign } from '../../../../../shared/admin/mailReview.ts'
import { adminDecideCampaign, adminResumeCampaign } from '../../../data/admin/operations.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { ApproveRejectButtons, ReviewButton, type ReviewEvents } from './ReviewButton.tsx'

interface ReviewedCampaignsProps extends ReviewEvents {
  wsId: string
  campaigns: MailReviewCampaign[]
}

/**
 * The rest of the props are the review events, passed unchanged to whichever buttons a campaign
 * gets.
 */
export function ReviewedCampaigns({ wsId, campaigns, ...events }: ReviewedCampaignsProps) {
  const { t } = useT()
  return (
    <ul className="bm-review-list">
      {campaigns.map((campaign) => {
        // `mailable` is preferred over `estimate` with `??`, so a real 0 is shown as 0 and does
        // not fall back to the estimate.
        const { id, name, status, pauseReason, waitsSince, review, mailable, estimate, counts } = campaign
        // Shared by both requests, so a decision carries the `waitsSince` value of the campaign as
        // it was loaded.
        const target = { wsId, campaignId: id, at: waitsSince }
        // The status always comes first, so the array is never empty. The `reduce` below has no
        // initial value and would throw on an empty array. A paused campaign with a pause reason
        // and the review entries 'words' and 'links' gives three parts, the last being 'words,
        // links', and they are joined from left to right.
        const descriptions = [
          knownText(t, `mail.status.${status}`, status),
          ...(pauseReason ? [knownText(t, `mail.pause.${pauseReason}`, pauseReason)] : []),
          ...(review.length > 0 ? [review.join(', ')] : []),
        ]
        return (
          <li key={id}>
            <div>
              <strong>{name || id}</strong> <span className="bm-muted">{mailable ?? estimate}</span>
              <p className="bm-small">
                {descriptions.reduce((joined, next) => formatNameAndValue(joined, next))}
              </p>
              {counts && (
                <p className="bm-small bm-muted">
                  {t('mail.review.counts', {
                    total: counts.total ?? 0,
                    hard: counts.hard ?? 0,
                    complained: counts.complained ?? 0,
                    unsubs: counts.unsubs ?? 0,
                  })}
                </p>
              )}
            </div>
            {status === 'review' && (
              <ApproveRejectButtons
                question={t('mail.review.confirmApprove')}
                rejectLabel={t('mail.review.sendBack')}
                decide={(approve) => adminDecideCampaign({ ...target, approve })}
                {...events}
              />
            )}
            {status === 'paused' && (
              <ReviewButton
                question={t('mail.review.confirmResume')}
                action={() => adminResumeCampaign(target)}
                isPrimary
                {...events}
              >
                {t('mail.action.resume')}
              </ReviewButton>
            )}
          </li>
        )
      })}
    </ul>
  )
}

/*
 * Shows one workspace as a card: its sending and open-counting switches, its sender status, and
 * then its campaigns and imports if it has any. Each button sends one change and reports to the
 * parent through the shared review events. The card keeps no state of its own, so it shows a
 * change once the parent passes new workspace data.
 */
import type { MailReviewWorkspace } from '../../../../../shared/admin/mailReview.ts'
import { adminSetSenderStatus, adminSetWorkspaceBrindlemail } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { senderStatusText } from '../itemText.ts'
import { ReviewButton, type ReviewEvents } from './ReviewButton.tsx'
import { ReviewedCampaigns } from './ReviewedCampaigns.tsx'
import { ReviewedImports } from './ReviewedImports.tsx'

interface ReviewedWorkspaceProps extends ReviewEvents {
  workspace: MailReviewWorkspace
}

/**
 * Buttons that open something up ask for confirmation, while those that close it pass no question
 * and act at once. Turning sending on asks first, for example, and turning it off does not. The
 * two workspace switches send just their own field with `wsId`.
 */
export function ReviewedWorkspace({ workspace, ...events }: ReviewedWorkspaceProps) {
  const { t } = useT()
  // `sender` may be missing. The card then says so and leaves out the status button.
  const { wsId, name, suspended, sending, opens, sender, campaigns, imports } = workspace
  // The switch for opens is shown only while sending is on. The sender button moves between two
  // statuses: 'active' goes to 'review' at once, and any other status goes to 'active' after a
  // confirmation. Its request includes the `changedAt` value that was loaded with the sender.
  // Empty lists of campaigns or imports are left out together with their headings.
  return (
    <section className="bm-card bm-stack">
      <header className="bm-row bm-review-head">
        <h2>{name || wsId}</h2>
        {suspended && <span className="bm-badge bm-badge-danger">{t('mail.review.suspended')}</span>}
        <span className={`bm-badge ${sending ? 'bm-badge-ok' : ''}`.trim()}>
          {t(sending ? 'mail.review.sendingOn' : 'mail.review.sendingOff')}
        </span>
        <ReviewButton
          question={sending ? undefined : t('mail.review.confirmOpen')}
          action={() => adminSetWorkspaceBrindlemail({ wsId, sending: !sending })}
          {...events}
        >
          {t(sending ? 'mail.review.closeSending' : 'mail.review.openSending')}
        </ReviewButton>
        {sending && (
          <>
            <span className={`bm-badge ${opens ? 'bm-badge-ok' : ''}`.trim()}>
              {t(opens ? 'mail.review.opensOn' : 'mail.review.opensOff')}
            </span>
            <ReviewButton
              question={opens ? undefined : t('mail.review.confirmOpens')}
              action={() => adminSetWorkspaceBrindlemail({ wsId, opens: !opens })}
              {...events}
            >
              {t(opens ? 'mail.review.stopOpens' : 'mail.review.countOpens')}
            </ReviewButton>
          </>
        )}
      </header>
      <div className="bm-row">
        <span>
          {t('mail.review.sender', {
            status: sender ? senderStatusText(t, sender.status) : t('mail.review.noSender'),
            reason: sender?.statusReason
              ? `(${knownText(t, `adminDash.senderReason.${sender.statusReason}`, sender.statusReason)})`
              : '',
          })}
        </span>
        {sender && (
          <ReviewButton
            question={sender.status === 'active' ? undefined : t('mail.review.confirmActive')}
            action={() =>
              adminSetSenderStatus({
                wsId,
                status: sender.status === 'active' ? 'review' : 'active',
                at: sender.changedAt,
              })
            }
            {...events}
          >
            {t(sender.status === 'active' ? 'mail.review.putInReview' : 'mail.review.makeActive')}
          </ReviewButton>
        )}
      </div>
      {campaigns.length > 0 && <ReviewedCampaigns wsId={wsId} campaigns={campaigns} {...events} />}
      {imports.length > 0 && <ReviewedImports wsId={wsId} imports={imports} {...events} />}
    </section>
  )
}

/*
 * Shows one campaign in a list, with a thumbnail, its name, its status and the actions the member
 * may take. The thumbnail, the name and the Open button all lead to the same page. The status
 * decides the rest: a draft shows when it was last changed and can be deleted, while other
 * campaigns show a status line and have no delete button.
 */
import { Trash2 } from 'lucide-react'
import { Link } from 'react-router'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { CampaignStatusBadge } from '../../components/mail/campaign/CampaignStatusBadge.tsx'
import { campaignTitle } from '../../components/mail/campaign/campaignReport.ts'
import { campaignStatusLine } from '../../components/mail/campaign/campaignStatusLine.ts'
import { useStableContent } from '../../components/mail/campaign/useStableContent.ts'
import { MailThumbnail } from '../../components/mail/MailThumbnail.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { useT } from '../../i18n/useT.ts'
import { formatDateTime } from '../../utils/time.ts'

interface CampaignCardProps {
  wsId: string
  campaign: Campaign
  /**
   * The time zone for the draft's date and for the status line.
   */
  zone: string
  /**
   * If false, the whole row of buttons is left out, but the thumbnail and the name still link to
   * the campaign.
   */
  canEdit: boolean
  /**
   * Called only for drafts. Its promise is returned to the `BusyButton` that was clicked.
   */
  onDelete: (campaignId: string) => Promise<void>
}

export function CampaignCard({ wsId, campaign, zone, canEdit, onDelete }: CampaignCardProps) {
  const { t } = useT()
  const { id, status, updatedAt } = campaign
  const content = useStableContent(campaign)
  // An empty title also falls back to the placeholder, because the name is the text of a link and
  // part of the buttons' labels, which must not be blank.
  const name = campaignTitle(campaign) || t('mail.editor.namePlaceholder')
  const path = `/w/${wsId}/mail/${id}`
  return (
    <li className="bm-campaign">
      {/* The name links to the same page, so the keyboard and screen readers skip this link. */}
      <Link to={path} tabIndex={-1} aria-hidden>
        <MailThumbnail content={content} width={440} height={300} />
      </Link>
      <div>
        <Link className="bm-campaign-name" to={path} title={name}>
          {name}
        </Link>
        <CampaignStatusBadge status={status} />
        <span className="bm-small bm-muted">
          {status === 'draft' ? formatDateTime(updatedAt, zone) : campaignStatusLine(t, campaign, zone)}
        </span>
        {canEdit && (
          <div className="bm-campaign-actions">
            <Link
              className="bm-btn bm-btn-secondary bm-btn-small"
              to={path}
              aria-label={`${t('mail.campaigns.open')}: ${name}`}
            >
              {t('mail.campaigns.open')}
            </Link>
            {status === 'draft' && (
              <BusyButton
                className="bm-btn bm-btn-ghost bm-btn-small bm-btn-icon"
                icon={<Trash2 size={16} aria-hidden />}
                title={t('mail.campaigns.delete')}
                aria-label={`${t('mail.campaigns.delete')}: ${name}`}
                onClick={() => onDelete(id)}
              />
            )}
          </div>
        )}
      </div>
    </li>
  )
}

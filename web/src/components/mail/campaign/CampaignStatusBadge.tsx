import type { CampaignState } from '../../../../../shared/mail/campaign.ts'
import { useT } from '../../../i18n/useT.ts'

const TONES: Partial<Record<CampaignState, string>> = {
  scheduled: 'accent',
  review: 'warn',
  preparing: 'accent',
  sending: 'accent',
  paused: 'warn',
  sent: 'ok',
  failed: 'danger',
}

/** `status` is undefined if this build doesn't know it. Then nothing is shown. */
export function CampaignStatusBadge({ status }: { status: CampaignState | undefined }) {
  const { t } = useT()
  if (!status) return null
  const tone = TONES[status]
  return (
    <span className={`bm-badge ${tone ? `bm-badge-${tone}` : ''}`.trim()}>{t(`mail.status.${status}`)}</span>
  )
}

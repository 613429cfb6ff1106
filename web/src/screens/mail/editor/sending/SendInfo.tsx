import { Link } from 'react-router'
import { SAMPLE_SIZE } from '../../../../../../shared/mail/campaign.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import type { CampaignSendInfo } from '../../../../data/mail/sending.ts'
import { countText, formatNumbers } from '../../../../i18n/countText.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { useRequest } from '../../../../services/useRequest.ts'
import { formatDateTime } from '../../../../utils/time.ts'

interface SendInfoProps {
  wsId: string
  needsSender: boolean
  onLeave: () => void
  infoRequest: ReturnType<typeof useRequest<CampaignSendInfo>>
  isGroup: boolean
  /** Milliseconds from opening the dialog to the chosen time. 0 for sending at once. */
  delay: number
  zone: string
}

export function SendInfo({ wsId, needsSender, onLeave, infoRequest, isGroup, delay, zone }: SendInfoProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { latest: info, error, isLoading, tryAgain } = infoRequest

  if (needsSender && !isOwner) return <Message tone="warn">{t('mail.send.noSenderYet')}</Message>
  if (needsSender) {
    return (
      <div className="bm-stack">
        <Message tone="warn">{t('mail.send.noSender')}</Message>
        <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/email/settings`} onClick={onLeave}>
          {t('mail.firstRun.sender')}
        </Link>
      </div>
    )
  }
  if (error && !info) {
    return (
      <div className="bm-stack">
        <Message tone="danger">{errorText(t, error)}</Message>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={tryAgain}>
          {t('common.tryAgain')}
        </button>
      </div>
    )
  }
  if (info?.estimate === 0) return <Message tone="danger">{t('mail.send.nobody')}</Message>

  const { days = 1, waiting = 0, dailyCap: cap, finishAt, otherUntil, review, isSenderHeld } = info ?? {}
  const date = formatDateTime(finishAt ? new Date(finishAt.getTime() + delay) : null, zone)
  // While the e-mail is held back, such as for a review, its start is unknown. The text then gives the number of days
  // instead of a date.
  const spreadsKey = review || isSenderHeld ? 'mail.send.spreadsDays' : 'mail.send.spreads'
  return (
    <ul className="bm-send-info">
      <li>
        <span role="status" aria-busy={isLoading}>
          {info
            ? countText(t, isGroup ? 'mail.send.estimateSegment' : 'mail.send.estimate', info.estimate)
            : t('mail.send.loading')}
        </span>
      </li>
      {waiting > 0 && <li>{countText(t, 'mail.send.waiting', waiting)}</li>}
      {days > 1 && <li>{t(spreadsKey, formatNumbers({ cap, date, days }))}</li>}
      {info?.firstCampaign && <li>{t('mail.send.firstSample', { n: SAMPLE_SIZE })}</li>}
      {otherUntil && <li>{t('mail.send.behind', { date: formatDateTime(otherUntil, zone) })}</li>}
      {review && <li>{t(info?.isJointReview ? 'mail.line.review' : 'mail.send.review')}</li>}
      {isSenderHeld && <li>{t('mail.line.senderReview')}</li>}
    </ul>
  )
}

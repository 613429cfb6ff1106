import { Link } from 'react-router'
import { SAMPLE_SIZE } from '../../../../../../shared/mail/campaign.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import type { CampaignSendInfo } from '../../../../data/mail/sending.ts'
import { countText, readable } from '../../../../i18n/countText.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { useAnswer } from '../../../../services/useAnswer.ts'
import { formatDateTime } from '../../../../utils/time.ts'

interface SendInfoProps {
  wsId: string
  /** Nobody has said yet who the e-mails come from. */
  needsSender: boolean
  onLeave: () => void
  count: ReturnType<typeof useAnswer<CampaignSendInfo>>
  isGroup: boolean
  /** How long after the counting it goes out, in milliseconds. */
  delay: number
  zone: string
}

/** How many people can get an e-mail and how sending goes, or what has to happen first. */
export function SendInfo({ wsId, needsSender, onLeave, count, isGroup, delay, zone }: SendInfoProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { latest: info, error, isLoading, tryAgain } = count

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
  // Nobody knows on which day it begins.
  const spreads = review || isSenderHeld ? 'mail.send.spreadsDays' : 'mail.send.spreads'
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
      {days > 1 && <li>{t(spreads, readable({ cap, date, days }))}</li>}
      {info?.firstCampaign && <li>{t('mail.send.firstSample', { n: SAMPLE_SIZE })}</li>}
      {otherUntil && <li>{t('mail.send.behind', { date: formatDateTime(otherUntil, zone) })}</li>}
      {review && <li>{t(info?.isJointReview ? 'mail.line.review' : 'mail.send.review')}</li>}
      {isSenderHeld && <li>{t('mail.line.senderReview')}</li>}
    </ul>
  )
}

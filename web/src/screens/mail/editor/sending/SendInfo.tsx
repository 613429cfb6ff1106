/*
 * Tells what sending to the chosen group would mean: how many people get the e-mail, whether it
 * takes several days, and whether special handling applies. An error without any earlier answer,
 * or an estimate of nobody, replaces the whole list with a message.
 */
import { SAMPLE_SIZE } from '../../../../../../shared/mail/campaign.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import type { CampaignSendInfo } from '../../../../data/mail/sending.ts'
import { countText, formatNumbers } from '../../../../i18n/countText.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { useRequest } from '../../../../services/useRequest.ts'
import { formatDateTime } from '../../../../utils/time.ts'

interface SendInfoProps {
  infoRequest: ReturnType<typeof useRequest<CampaignSendInfo>>
  isGroup: boolean
  /** Milliseconds from opening the dialog to the chosen time. 0 for sending at once. */
  delay: number
  zone: string
}

export function SendInfo({ infoRequest, isGroup, delay, zone }: SendInfoProps) {
  const { t } = useT()
  const { latest: info, error, isLoading, tryAgain } = infoRequest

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
  // Strictly 0, because the estimate is undefined while loading. That case goes on to the list,
  // where the defaults below leave just the loading text.
  if (info?.estimate === 0) return <Message tone="danger">{t('mail.send.nobody')}</Message>

  const { days = 1, dailyCap: cap, finishAt, firstCampaign, review } = info ?? {}
  // `finishAt` doesn't include the chosen time yet, so the delay is added: a finish at 01:00Z with
  // a delay of two hours becomes 03:00Z.
  const date = formatDateTime(finishAt ? new Date(finishAt.getTime() + delay) : null, zone)
  return (
    <ul className="bm-send-info">
      <li>
        <span role="status" aria-busy={isLoading}>
          {info
            ? countText(t, isGroup ? 'mail.send.estimateSegment' : 'mail.send.estimate', info.estimate)
            : t('mail.send.loading')}
        </span>
      </li>
      {days > 1 && <li>{t('mail.send.spreads', formatNumbers({ cap, date }))}</li>}
      {firstCampaign && <li>{t('mail.send.firstSample', { n: SAMPLE_SIZE })}</li>}
      {review && <li>{t('mail.send.review')}</li>}
    </ul>
  )
}

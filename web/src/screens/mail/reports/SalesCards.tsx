/*
 * Adds cards for the sales and bookings of a campaign to the row of its parent. Each card appears
 * only if its count is above 0, so a campaign without either adds nothing.
 */
import { formatMoney, largestCurrencyEntry } from '../../../../../shared/money.ts'
import { formatCount } from '../../../components/mail/campaign/campaignReport.ts'
import { useSalesStat } from '../../../data/apps/salesStats.ts'
import { countText } from '../../../i18n/countText.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import { ReportCard } from './ReportCard.tsx'

interface SalesCardsProps {
  wsId: string
  campaignId: string
}

export function SalesCards({ wsId, campaignId }: SalesCardsProps) {
  const { t } = useT()
  // The stat is looked up under the campaign id with the prefix `c_`. Until there is one, the
  // defaults of 0 keep both cards away.
  const { sales = 0, revenue, bookings = 0 } = useSalesStat(wsId, `c_${campaignId}`) ?? {}
  // One currency is shown, even if there was revenue in several. Without any entry `currency` is
  // undefined and the sales card is left out.
  const [currency, amount] = largestCurrencyEntry(revenue) ?? []
  return (
    <>
      {sales > 0 && currency && (
        <ReportCard
          label={t('mail.report.sales')}
          value={formatMoney(amount, currency, intlLocale())}
          sub={countText(t, 'mail.report.salesCount', sales)}
        />
      )}
      {bookings > 0 && (
        <ReportCard
          label={t('mail.report.bookings')}
          value={formatCount(bookings)}
          sub={t('mail.report.bookingsSub')}
        />
      )}
    </>
  )
}

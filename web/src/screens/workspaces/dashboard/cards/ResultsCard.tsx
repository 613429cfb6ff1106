/*
 * Shows what a workspace has gained this month in bookings and sales, and the flows that brought
 * in the most. The monthly numbers come from the booking and Stripe integrations, those of the
 * flows from the flows' own statistics, which are not limited to the month here. Until both
 * integrations are loaded, the card shows their combined state. If neither is connected, it offers
 * a link to the app settings.
 */
import { TrendingUp } from 'lucide-react'
import { Link } from 'react-router'
import { BOOKING_PROVIDERS } from '../../../../../../shared/apps/bookings.ts'
import type { FlowStats } from '../../../../../../shared/flows/flow.ts'
import { formatMoney, largestCurrencyEntry } from '../../../../../../shared/money.ts'
import { formatMonthKey } from '../../../../../../shared/monthKey.ts'
import { LoadingOrError } from '../../../../components/ui/LoadingOrError.tsx'
import { useBookingIntegration } from '../../../../data/apps/bookings.ts'
import { useStripeSales } from '../../../../data/apps/stripeSales.ts'
import { useFlows } from '../../../../data/flows/flows.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { type CardProps, DashboardCard, MutedLine, StatTile } from './DashboardCard.tsx'

const MAX_LISTED = 3

/**
 * Ranks flows by the number of bookings and sales, not by money: 3 bookings and 2 sales give 5,
 * which beats 4 sales of any amount.
 */
const resultsOf = ({ bookings = 0, sales = 0 }: FlowStats) => bookings + sales

/** Amounts in different currencies can't be added up, so only the largest is shown. */
function formatLargestAmount(amounts: Record<string, number> | undefined): string {
  // Without an entry, the empty array leaves both variables undefined. A missing amount and 0 both
  // give an empty string, which the callers test to decide whether to show money or counts.
  const [currency, amount] = largestCurrencyEntry(amounts) ?? []
  return amount ? formatMoney(amount, currency, intlLocale()) : ''
}

export function ResultsCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const { item: bookingIntegration, ...bookings } = useBookingIntegration(wsId)
  const { item: stripe, ...stripeSales } = useStripeSales(wsId)
  const { items: flows } = useFlows(wsId)

  const month = formatMonthKey(now)
  // One connected booking provider is enough, and so is Stripe alone.
  const isConnected =
    stripe?.connected || BOOKING_PROVIDERS.some((provider) => bookingIntegration?.[provider].connected)
  const revenue = formatLargestAmount(stripe?.revenue[month])
  // A month without an entry counts as 0, and a negative counter is raised to 0.
  const sales = Math.max(0, stripe?.sales[month] ?? 0)
  // `filter` makes a new array, so sorting it leaves the live list as it is. Flows without results
  // are dropped first; if none is left, the list isn't rendered.
  const topFlows = flows
    .filter(({ stats }) => resultsOf(stats) > 0)
    .sort((a, b) => resultsOf(b.stats) - resultsOf(a.stats))
    .slice(0, MAX_LISTED)
  const apps = { wsId, to: 'settings/apps' }
  // The state is shown inside the card rather than through its `loading` prop, because
  // `DashboardCard` passes on no error. With revenue, the Stripe tile shows the amount and
  // mentions the number of sales in its label; without revenue, that number is the value.
  return (
    <DashboardCard id="results" icon={<TrendingUp size={18} aria-hidden />} {...apps}>
      {!bookingIntegration || !stripe ? (
        <LoadingOrError list={combineListStates(bookings, stripeSales)} className="bm-dash-loading" />
      ) : isConnected ? (
        <>
          <div className="bm-stat-tiles">
            <StatTile
              {...apps}
              value={Math.max(0, bookingIntegration?.counts[month] ?? 0)}
              label={t('dashboard.results.bookings')}
            />
            {stripe?.connected && (
              <StatTile
                {...apps}
                value={revenue || sales}
                label={revenue ? t('dashboard.results.revenue', { n: sales }) : t('dashboard.results.sales')}
              />
            )}
          </div>
          {topFlows.length > 0 && (
            <ul className="bm-dash-list">
              {topFlows.map(({ id, name, stats }) => {
                // `sales` is renamed because the name already stands for the workspace's sales of
                // the month.
                const { bookings = 0, sales: sold = 0 } = stats
                const money = formatLargestAmount(stats.revenue)
                return (
                  <li key={id}>
                    <Link to={`/w/${wsId}/flows/${id}`}>
                      <strong>{name}</strong>
                      <small>
                        {money
                          ? t('dashboard.results.flowMoney', { bookings, money })
                          : t('dashboard.results.flow', { bookings, sales: sold })}
                      </small>
                    </Link>
                  </li>
                )
              })}
            </ul>
          )}
        </>
      ) : (
        <>
          <MutedLine>{t('dashboard.results.empty')}</MutedLine>
          <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/settings/apps`}>
            {t('dashboard.results.connect')}
          </Link>
        </>
      )}
    </DashboardCard>
  )
}

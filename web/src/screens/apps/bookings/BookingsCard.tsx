/*
 * Shows the bookings card of the current workspace, with one row for each provider and the recent
 * bookings below. The integration record is loaded once here and split by provider, so the rows do
 * no loading of connection state themselves. Nothing is shown until that record exists.
 */
import { BOOKING_PROVIDERS } from '../../../../../shared/apps/bookings.ts'
import { formatMonthKey } from '../../../../../shared/monthKey.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { HelpLink } from '../../../components/ui/HelpLink.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBookingIntegration } from '../../../data/apps/bookings.ts'
import { useT } from '../../../i18n/useT.ts'
import { AppCard } from '../AppCard.tsx'
import { BookingProviderRow } from './BookingProviderRow.tsx'
import { RecentBookings } from './RecentBookings.tsx'

export function BookingsCard() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  // Used for displaying times in the rows and the list. The monthly count does not use it.
  const zone = zoneOf(current)
  const { item: integration } = useBookingIntegration(wsId)

  if (!integration) return null
  const isConnected = BOOKING_PROVIDERS.some((id) => integration[id].connected)
  // The key comes from the current time by the UTC month, so late on 31 December UTC it still
  // reads December, even where the local date is already in January. A missing month counts as 0,
  // and so does a negative count.
  const count = Math.max(0, integration.counts[formatMonthKey(Date.now())] ?? 0)
  return (
    <AppCard
      title={t('booking.title')}
      text={t('booking.text')}
      state={isConnected && <span className="bm-badge">{t('booking.thisMonth', { n: count })}</span>}
    >
      {!isOwner && !isConnected && <p className="bm-secondary">{t('integrations.ownerOnly')}</p>}
      <div>
        {BOOKING_PROVIDERS.map((id) => (
          <BookingProviderRow
            key={id}
            id={id}
            state={integration[id]}
            isOwner={isOwner}
            wsId={wsId}
            zone={zone}
          />
        ))}
      </div>
      <RecentBookings wsId={wsId} zone={zone} />
      <p className="bm-hint">
        {t('booking.how')} <HelpLink topic="bookings">{t('booking.howLink')}</HelpLink>
      </p>
    </AppCard>
  )
}

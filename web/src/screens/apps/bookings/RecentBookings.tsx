/*
 * Lists the recent bookings of a workspace, one line each, with cancelled ones struck through.
 * Flow names are looked up separately and joined to the bookings while the lines are formatted. An
 * empty list renders nothing, not even the heading.
 */
import type { Booking } from '../../../../../shared/apps/bookings.ts'
import { useRecentBookings } from '../../../data/apps/bookings.ts'
import { useFlowNames } from '../../../data/flows/useFlowNames.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface RecentBookingsProps {
  wsId: string
  zone: string
}

export function RecentBookings({ wsId, zone }: RecentBookingsProps) {
  const { t } = useT()
  const bookings = useRecentBookings(wsId)
  const flowNames = useFlowNames(
    wsId,
    bookings.flatMap(({ flowId }) => flowId ?? []),
  )

  // Picks one of four texts by what is known. A start time and a named flow give
  // booking.rowWhenFrom, and neither gives booking.row. A flowId without a name in flowNames
  // counts as no flow.
  function formatLine({ className, startsAt, flowId = '' }: Booking) {
    const from = flowNames[flowId]
    const key = `booking.row${startsAt ? 'When' : ''}${from ? 'From' : ''}` as const
    const when = startsAt ? formatDateTime(startsAt, zone) : ''
    return t(key, { name: className ?? t('booking.aClass'), when, from })
  }

  if (bookings.length === 0) return null
  return (
    <div>
      <h4>{t('booking.recent')}</h4>
      <ul className="bm-recent-bookings">
        {bookings.map((booking) => (
          <li key={booking.id}>
            {booking.status === 'cancelled' ? (
              <s className="bm-muted">{formatLine(booking)}</s>
            ) : (
              formatLine(booking)
            )}
          </li>
        ))}
      </ul>
    </div>
  )
}

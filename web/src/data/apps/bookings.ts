import { limit, orderBy, query } from 'firebase/firestore'
import {
  type Booking,
  type BookingProvider,
  normalizeBooking,
  normalizeBookingIntegration,
} from '../../../../shared/apps/bookings.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useIntegration } from './integration.ts'

/** The workspace's booking systems; undefined until something has answered. */
export const useBookingIntegration = (wsId: string) =>
  useIntegration(wsId, 'booking', '[booking] listener', normalizeBookingIntegration)

const RECENT = 5

/** The latest bookings, by when they last changed. */
export function useRecentBookings(wsId: string): Booking[] {
  return useLiveQuery<Booking>(
    wsId,
    () => query(wsCollection(wsId, 'bookings'), orderBy('updatedAt', 'desc'), limit(RECENT)),
    { failure: '[booking] recent', toItem: normalizeBooking },
  ).items
}

interface Workspace {
  wsId: string
}

export const connectCalendly = serverOperation<Workspace & { token: string }, { name?: string }>(
  'connectCalendly',
)

export const connectAcuity = serverOperation<
  Workspace & { userId: string; apiKey: string },
  { name?: string }
>('connectAcuity')

export interface BookingAddress {
  url: string
  /** In milliseconds. */
  madeAt?: number
}

/** The address that other systems send bookings to. `renew` ends the old one. */
export const bookingWebhookAddress = serverOperation<Workspace & { renew: boolean }, BookingAddress>(
  'bookingWebhookAddress',
)

export const disconnectBooking = serverOperation<Workspace & { provider: BookingProvider }>(
  'disconnectBooking',
)

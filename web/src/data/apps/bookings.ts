/*
 * Covers the connection to a booking service, which is one record for both Calendly and Acuity,
 * and the workspace's latest bookings.
 */
import { limit, orderBy, query } from 'firebase/firestore'
import {
  type Booking,
  normalizeBooking,
  normalizeBookingIntegration,
} from '../../../../shared/apps/bookings.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useIntegrationDoc } from './useIntegrationDoc.ts'

export const useBookingIntegration = (wsId: string) =>
  useIntegrationDoc(wsId, 'booking', '[booking] listener', normalizeBookingIntegration)

const RECENT_COUNT = 5

/**
 * Sorted by the last update, so an older booking moves up again when it changes. Only the items
 * are returned, so an empty list can also mean that they are still loading or have failed to load.
 */
export function useRecentBookings(wsId: string): Booking[] {
  return useLiveList<Booking>(
    wsId,
    () => query(wsCollection(wsId, 'bookings'), orderBy('updatedAt', 'desc'), limit(RECENT_COUNT)),
    { label: '[booking] recent', toItem: normalizeBooking },
  ).items
}

export const connectCalendly = serverOperation('connectCalendly')
export const connectAcuity = serverOperation('connectAcuity')
export const bookingWebhookAddress = serverOperation('bookingWebhookAddress')
export const disconnectBooking = serverOperation('disconnectBooking')

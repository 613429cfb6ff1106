import {
  documentNormalizer,
  filledTextOf,
  flagOf,
  idOf,
  mapOf,
  normalizer,
  numberOf,
  textOf,
  timeOf,
} from '../stored.ts'

/**
 * The sources of bookings, in display order. `webhook` is any system that sends bookings to the workspace's webhook
 * URL.
 */
export const BOOKING_PROVIDERS = ['calendly', 'acuity', 'webhook'] as const

export type BookingProvider = (typeof BOOKING_PROVIDERS)[number]

export interface BookingSource {
  connected: boolean
  /** The name of the account at the booking system. */
  name?: string
  lastEventAt?: Date
  lastError?: string
  /** When the webhook URL was created. */
  addressMadeAt?: Date
}

/**
 * A workspace's booking systems. Only the backend writes this record. Keys and the webhook URL are stored elsewhere.
 */
interface BookingIntegration extends Record<BookingProvider, BookingSource> {
  /** The number of bookings per month. */
  counts: Record<string, number>
}

const sourceOf = normalizer<BookingSource>({
  connected: (value) => flagOf(value) ?? false,
  name: filledTextOf,
  lastEventAt: timeOf,
  lastError: filledTextOf,
  addressMadeAt: timeOf,
})

export const normalizeBookingIntegration = normalizer<BookingIntegration>({
  calendly: sourceOf,
  acuity: sourceOf,
  webhook: sourceOf,
  counts: (value) => mapOf(value, numberOf),
})

export type BookingStatus = 'booked' | 'cancelled'

/** Booking systems name this status differently, such as "cancelled_by_client" or "avbokad". */
const CANCELLED = /(?<!un|not[ _-]?)(?:cancell?ed|cancelad|avbok|storniert|annul[eé]|anulad)/i

export const bookingStatusOf = (value: unknown): BookingStatus | undefined => {
  const status = textOf(value)?.trim()
  if (!status) return undefined
  return CANCELLED.test(status) ? 'cancelled' : 'booked'
}

export interface Booking {
  id: string
  className?: string
  startsAt?: Date
  /** At most one of these three is set: the one with the link that led to the booking. */
  flowId?: string
  campaignId?: string
  pageId?: string
  status?: BookingStatus
  updatedAt?: Date
}

export const normalizeBooking = documentNormalizer<Booking>({
  className: filledTextOf,
  startsAt: timeOf,
  flowId: idOf,
  campaignId: idOf,
  pageId: idOf,
  status: bookingStatusOf,
  updatedAt: timeOf,
})

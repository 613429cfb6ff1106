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

/** Where bookings come from, as they are shown; the last is any system that sends to the workspace's address. */
export const BOOKING_PROVIDERS = ['calendly', 'acuity', 'webhook'] as const

export type BookingProvider = (typeof BOOKING_PROVIDERS)[number]

export interface BookingSource {
  connected: boolean
  /** The account's name. */
  name?: string
  lastEventAt?: Date
  lastError?: string
  /** When the workspace's own address was made. */
  addressMadeAt?: Date
}

/** A workspace's booking systems. The backend writes them, and keeps keys and addresses elsewhere. */
interface BookingIntegration extends Record<BookingProvider, BookingSource> {
  /** Bookings by month. */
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

/** Each system says it in its own way, such as "cancelled_by_client". */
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
  /** The auto-reply whose link led to it. */
  flowId?: string
  /** The e-mail whose link did, where it was no auto-reply's. */
  campaignId?: string
  /** The page whose link did. */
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

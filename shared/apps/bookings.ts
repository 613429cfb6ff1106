import {
  createDocumentNormalizer,
  createNormalizer,
  parseBoolean,
  parseDate,
  parseId,
  parseMap,
  parseNonEmptyText,
  parseNumber,
  parseText,
} from '../stored.ts'

/** In display order. `webhook` is any system that sends bookings to the workspace's webhook URL. */
export const BOOKING_PROVIDERS = ['calendly', 'acuity', 'webhook'] as const

export type BookingProvider = (typeof BOOKING_PROVIDERS)[number]

export interface BookingSource {
  connected: boolean
  name?: string
  lastEventAt?: Date
  lastError?: string
  /** When the webhook URL was created. */
  addressMadeAt?: Date
}

/** Only the backend writes this record. The booking systems' API keys and the webhook URL are stored elsewhere. */
interface BookingIntegration extends Record<BookingProvider, BookingSource> {
  /** How many bookings were made in each month, such as `2027-07`. Cancelled ones are not counted. */
  counts: Record<string, number>
}

const normalizeSource = createNormalizer<BookingSource>({
  connected: (value) => parseBoolean(value) ?? false,
  name: parseNonEmptyText,
  lastEventAt: parseDate,
  lastError: parseNonEmptyText,
  addressMadeAt: parseDate,
})

export const normalizeBookingIntegration = createNormalizer<BookingIntegration>({
  calendly: normalizeSource,
  acuity: normalizeSource,
  webhook: normalizeSource,
  counts: (value) => parseMap(value, parseNumber),
})

export type BookingStatus = 'booked' | 'cancelled'

/** Booking systems name this status differently, such as "cancelled_by_client" or "avbokad". */
const CANCELLED = /(?<!un|not[ _-]?)(?:cancell?ed|cancelad|avbok|storniert|annul[eé]|anulad)/i

export const bookingStatusOf = (value: unknown): BookingStatus | undefined => {
  const status = parseText(value)?.trim()
  if (!status) return undefined
  return CANCELLED.test(status) ? 'cancelled' : 'booked'
}

export interface Booking {
  id: string
  className?: string
  startsAt?: Date
  /** At most one of these three is set: the auto-reply, e-mail or page that led to the booking. */
  flowId?: string
  campaignId?: string
  pageId?: string
  status?: BookingStatus
  updatedAt?: Date
}

export const normalizeBooking = createDocumentNormalizer<Booking>({
  className: parseNonEmptyText,
  startsAt: parseDate,
  flowId: parseId,
  campaignId: parseId,
  pageId: parseId,
  status: bookingStatusOf,
  updatedAt: parseDate,
})

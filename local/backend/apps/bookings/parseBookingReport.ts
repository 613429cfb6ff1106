import { bookingStatusOf } from '../../../../shared/apps/bookings.ts'
import { normalizeEmail } from '../../../../shared/inbox/emailAddress.ts'
import { isRecord, parseNumber, parseText, parseTextOrEmpty, trimTo } from '../../../../shared/stored.ts'
import { parseJson } from '../../../http.ts'
import { parseLocalTime } from '../../manager/week/parseLocalTime.ts'
import type { BookingError } from './bookingErrorText.ts'
import type { BookingReport } from './receiveBooking.ts'

const NAME_LENGTH = 200

export function parseBookingReport(body: string, zone: string): BookingReport | BookingError {
  const sent = parseJson(body)
  if (sent === undefined) return 'noJson'
  if (!isRecord(sent)) return 'notOne'
  const id = parseText(sent.id)?.trim()
  const email = normalizeEmail(sent.email)
  const startsAt = parseTime(sent.starts_at, zone)
  const status = bookingStatusOf(sent.status)
  if (!id) return 'id'
  // The address is used to find the contact who made a new booking. A cancellation doesn't need it.
  if (!email && status !== 'cancelled') return 'email'
  if (startsAt === null) return 'startsAt'
  return {
    id,
    email: email ?? undefined,
    name: trimTo(sent.name, NAME_LENGTH) || undefined,
    className: trimTo(sent.class, NAME_LENGTH) || undefined,
    startsAt,
    status,
  }
}

const TIME = /^(20\d\d-\d\d-\d\d)[T ](\d\d:\d\d)(?::\d\d(?:\.\d+)?)? ?(Z|[+-][01]\d(?::?[0-5]\d)?)?$/i
/** Unix time in seconds or milliseconds. The group captures the seconds. */
const SECONDS = /^([1-3]\d{9})(?:\d{3})?$/

/** Null if the time is invalid, undefined if it is missing. `zone` applies only if the text has no offset. */
function parseTime(value: unknown, zone: string): Date | undefined | null {
  if (value === undefined || value === null || value === '') return undefined
  const text = String(parseNumber(value) ?? parseTextOrEmpty(value).trim())
  const seconds = SECONDS.exec(text)?.[1]
  if (seconds) return new Date(Number(seconds) * 1000)
  const [, date = '', time = '', offset = zone] = TIME.exec(text) ?? []
  return parseLocalTime({ date, time }, /^z$/i.test(offset) ? 'UTC' : offset) ?? null
}

import { bookingStatusOf } from '../../../../shared/apps/bookings.ts'
import { normalizeEmail } from '../../../../shared/inbox/emailAddress.ts'
import { isRecord, numberOf, plainTextOf, shortTextOf, textOf } from '../../../../shared/stored.ts'
import { jsonOf } from '../../../http.ts'
import { momentOf } from '../../manager/week/momentOf.ts'
import type { BookingReport } from './receiveBooking.ts'
import type { Trouble } from './troubleText.ts'

/** The maximum length of the name of a class or person. */
const NAME_LENGTH = 200

/** Parses a booking that another system has sent, or returns what is wrong with it. */
export function readReport(body: string, zone: string): BookingReport | Trouble {
  const sent = jsonOf(body)
  if (sent === undefined) return 'noJson'
  if (!isRecord(sent)) return 'notOne'
  const id = textOf(sent.id)?.trim()
  const email = normalizeEmail(sent.email)
  const startsAt = readTime(sent.starts_at, zone)
  const status = bookingStatusOf(sent.status)
  if (!id) return 'id'
  // A cancellation needs no e-mail address, because the contact is known from the original booking.
  if (!email && status !== 'cancelled') return 'email'
  if (startsAt === null) return 'startsAt'
  return {
    id,
    email: email ?? undefined,
    name: shortTextOf(sent.name, NAME_LENGTH) || undefined,
    className: shortTextOf(sent.class, NAME_LENGTH) || undefined,
    startsAt,
    status,
  }
}

const TIME = /^(20\d\d-\d\d-\d\d)[T ](\d\d:\d\d)(?::\d\d(?:\.\d+)?)? ?(Z|[+-][01]\d(?::?[0-5]\d)?)?$/i
/** Unix time in seconds or milliseconds. */
const SECONDS = /^([1-3]\d{9})(?:\d{3})?$/

/**
 * Parses a time, in the time zone `zone` unless the text has an offset. Null if it is invalid, undefined if missing.
 */
function readTime(value: unknown, zone: string): Date | undefined | null {
  if (value === undefined || value === null || value === '') return undefined
  const text = String(numberOf(value) ?? plainTextOf(value).trim())
  const seconds = SECONDS.exec(text)?.[1]
  if (seconds) return new Date(Number(seconds) * 1000)
  const [, date = '', time = '', offset = zone] = TIME.exec(text) ?? []
  return momentOf({ date, time }, /^z$/i.test(offset) ? 'UTC' : offset) ?? null
}

import {
  type BookingIntegration,
  type BookingProvider,
  type BookingSource,
  normalizeBookingIntegration,
} from '../../../../shared/apps/bookings.ts'
import { patchRecord, type Records } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'

export const bookingIntegrationPath = (workspace: string) => `${workspace}/integrations/booking`

export const bookingIntegrationOf = (records: Records, workspace: string): BookingIntegration =>
  normalizeBookingIntegration(records.get(bookingIntegrationPath(workspace)))

/** Notes how it stands with a source; an undefined field is removed. */
export const sourceWrite = (
  workspace: string,
  provider: BookingProvider,
  standing: Partial<BookingSource>,
): Write =>
  patchRecord(
    bookingIntegrationPath(workspace),
    Object.entries(standing).map(([name, value]) => ({ path: [provider, name], value })),
  )

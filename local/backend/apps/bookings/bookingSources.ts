import type { BookingProvider, BookingSource } from '../../../../shared/apps/bookings.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { patchRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'

export const bookingIntegrationPath = (workspace: string) => recordPath(workspace, 'integrations', 'booking')

/** Removes each field that `changes` sets to undefined. */
export const buildSourceUpdateWrite = (
  workspace: string,
  provider: BookingProvider,
  changes: Partial<BookingSource>,
): Write =>
  patchRecord(
    bookingIntegrationPath(workspace),
    Object.entries(changes).map(([name, value]) => ({ path: [provider, name], value })),
  )

/**
 * Deletes the stored credentials of a booking system, and marks it as disconnected. `lastError` tells members why. The
 * numbers of bookings in each month stay.
 */
export function disconnectSource(
  { records, secrets }: Pick<Services, 'records' | 'secrets'>,
  workspace: string,
  provider: BookingProvider,
  lastError?: string,
): void {
  records.commit([
    secrets.buildSecretDeletion(workspace, provider),
    patchRecord(bookingIntegrationPath(workspace), [
      { path: [provider], value: { connected: false, lastError } },
    ]),
  ])
}

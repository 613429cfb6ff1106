/*
 * Goes through all workspaces and marks an integration as disconnected if it is stored as
 * connected but its key can't be read. Calendly and Acuity share one record and get an error text,
 * while Stripe has a record of its own.
 */
import { normalizeBookingIntegration } from '../../../../shared/apps/bookings.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { bookingErrorText } from './bookingErrorText.ts'
import { bookingIntegrationPath, disconnectSource } from './bookingSources.ts'
import { stripeIntegrationPath } from './stripeSales.ts'

/**
 * The webhook isn't included: `getOrCreateWebhookUrl` makes a new address if its secret can't be
 * read.
 */
const SYSTEMS = ['calendly', 'acuity'] as const

/**
 * Disconnects Calendly, Acuity or Stripe if its API key can't be read any more, for example because the server's
 * encryption key has changed.
 */
export function disconnectWithoutKeys(services: Services): void {
  const { records, secrets } = services
  for (const { id } of records.list('workspaces')) {
    const workspace = `workspaces/${id}`
    const booking = normalizeBookingIntegration(records.get(bookingIntegrationPath(workspace)))
    for (const system of SYSTEMS) {
      if (!booking[system].connected || secrets.read(workspace, system)) continue
      disconnectSource(services, workspace, system, bookingErrorText(records, workspace, 'keyEnded'))
    }
    const stripe = stripeIntegrationPath(workspace)
    if (records.get(stripe)?.connected === true && !secrets.read(workspace, 'stripe')) {
      // Merging changes only `connected`, so the sales counts in the same record remain.
      records.commit([
        secrets.buildSecretDeletion(workspace, 'stripe'),
        mergeRecord(stripe, { connected: false }),
      ])
    }
  }
}

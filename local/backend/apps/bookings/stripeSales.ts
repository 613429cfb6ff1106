/*
 * Lets an owner connect a workspace to Stripe, and disconnect it again. The key is kept among the
 * secrets, and the integration record holds only `connected` and `livemode`, which receiveSale
 * reads for each report. Both are written in one commit, so the flag and the key can't get out of
 * step.
 */
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { findStripeKey } from '../../../platforms/bookings/bookingAccounts.ts'
import { type OperationsOf, refuse, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import { bookingErrorText } from './bookingErrorText.ts'

export const stripeIntegrationPath = (workspace: string) => recordPath(workspace, 'integrations', 'stripe')

const SECRET = 'stripe'

export const stripeSales = {
  connectStripeSales(call) {
    const { workspace } = requireOwner(call)
    const { key } = call.argument
    // Stripe's full-access secret keys start with `sk_`, so they are refused before findStripeKey
    // looks them up.
    if (key.startsWith('sk_')) refuse(bookingErrorText(call.records, workspace, 'secretKey'))
    const known = findStripeKey(key)
    if (!known) return refuseKey(call, workspace)
    if (known.lacksWebhookAccess) refuse(bookingErrorText(call.records, workspace, 'keyTooWeak'))
    const { livemode } = known
    call.records.commit([
      call.secrets.buildSecretWrite(workspace, SECRET, key),
      mergeRecord(stripeIntegrationPath(workspace), { connected: true, livemode }),
    ])
    return { livemode }
  },

  disconnectStripeSales(call) {
    const { workspace } = requireOwner(call)
    // Names only `connected`, as receiveSale keeps its counters in the same record.
    call.records.commit([
      call.secrets.buildSecretDeletion(workspace, SECRET),
      mergeRecord(stripeIntegrationPath(workspace), { connected: false }),
    ])
  },
} satisfies Partial<OperationsOf<AppOperations>>

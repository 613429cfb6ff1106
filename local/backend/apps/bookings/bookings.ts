/*
 * Lets a workspace's owner connect and disconnect its booking systems. Each operation calls
 * `requireOwner` first and takes the workspace from its result. Calendly and Acuity share one path
 * that tries the credentials before storing them, whereas the webhook needs no key and gets an
 * address instead.
 */
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { acuityCredentials, findBookingAccount } from '../../../platforms/bookings/bookingAccounts.ts'
import { type Call, type OperationsOf, refuse, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import { bookingErrorText } from './bookingErrorText.ts'
import { buildSourceUpdateWrite, disconnectSource } from './bookingSources.ts'
import { getOrCreateWebhookUrl, revokeWebhookUrl } from './bookingWebhook.ts'

export const bookings = {
  connectCalendly(call) {
    const { workspace } = requireOwner(call)
    return connect(call, workspace, 'calendly', call.argument.token)
  },

  connectAcuity(call) {
    const { workspace } = requireOwner(call)
    const { userId, apiKey } = call.argument
    return connect(call, workspace, 'acuity', acuityCredentials(userId, apiKey))
  },

  bookingWebhookAddress(call) {
    const { workspace } = requireOwner(call)
    return getOrCreateWebhookUrl(call, workspace, call.argument.renew)
  },

  disconnectBooking(call) {
    const { workspace } = requireOwner(call)
    const { provider } = call.argument
    // Disconnecting the source is a separate step from revoking the token, and the handler accepts
    // requests for as long as the token can be found.
    if (provider === 'webhook') revokeWebhookUrl(call, workspace)
    disconnectSource(call, workspace, provider)
  },
} satisfies Partial<OperationsOf<AppOperations>>

function connect(call: Call, workspace: string, system: 'calendly' | 'acuity', credentials: string) {
  const account = findBookingAccount(system, credentials)
  // Both refusals come before the commit, so a failed attempt to change the key leaves an existing
  // connection as it was.
  if (!account) return refuseKey(call, workspace)
  if (account.hasNoApiAccess) return refuse(bookingErrorText(call.records, workspace, 'planTooSmall'))
  const { name } = account
  call.records.commit([
    call.secrets.buildSecretWrite(workspace, system, credentials),
    buildSourceUpdateWrite(workspace, system, { connected: true, name, lastError: undefined }),
  ])
  return { name }
}

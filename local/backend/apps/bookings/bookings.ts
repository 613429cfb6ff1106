import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { acuityCredentials, bookingAccountOf } from '../../../platforms/bookings/bookingAccounts.ts'
import { type Call, type OperationsOf, refuse, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import { closeBookingAddress, openBookingAddress } from './bookingAddress.ts'
import { closeSource, sourceWrite } from './bookingSources.ts'
import { troubleText } from './troubleText.ts'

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
    return openBookingAddress(call, workspace, call.argument.renew)
  },

  disconnectBooking(call) {
    const { workspace } = requireOwner(call)
    const { provider } = call.argument
    if (provider === 'webhook') closeBookingAddress(call, workspace)
    closeSource(call, workspace, provider)
  },
} satisfies Partial<OperationsOf<AppOperations>>

/** Stores the credentials if they open an account at the booking system. */
function connect(call: Call, workspace: string, system: 'calendly' | 'acuity', credentials: string) {
  const account = bookingAccountOf(system, credentials)
  if (!account) return refuseKey(call, workspace)
  if (account.isShut) return refuse(troubleText(call.records, workspace, 'planTooSmall'))
  const { name } = account
  call.records.commit([
    call.secrets.keep(workspace, system, credentials),
    sourceWrite(workspace, system, { connected: true, name, lastError: undefined }),
  ])
  return { name }
}

import { BOOKING_PROVIDERS } from '../../../../shared/apps/bookings.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { acuityCredentials, bookingAccountOf } from '../../../platforms/bookings/bookingAccounts.ts'
import { StatusError } from '../../../status.ts'
import { type Call, givenText, type Operations, refuse, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import { closeBookingAddress, openBookingAddress } from './bookingAddress.ts'
import { closeSource, sourceWrite } from './bookingSources.ts'
import { troubleText } from './troubleText.ts'

/** A workspace's booking systems. */
export const bookings: Operations = {
  connectCalendly(call) {
    const { workspace } = requireOwner(call)
    return connect(call, workspace, 'calendly', givenText(call, 'token', { required: true }))
  },

  connectAcuity(call) {
    const { workspace } = requireOwner(call)
    const userId = givenText(call, 'userId', { required: true })
    const apiKey = givenText(call, 'apiKey', { required: true })
    return connect(call, workspace, 'acuity', acuityCredentials(userId, apiKey))
  },

  bookingWebhookAddress(call) {
    const { workspace } = requireOwner(call)
    return openBookingAddress(call, workspace, call.argument.renew === true)
  },

  disconnectBooking(call) {
    const { workspace } = requireOwner(call)
    const provider = oneOf(call.argument.provider, BOOKING_PROVIDERS)
    if (!provider) throw new StatusError('INVALID_ARGUMENT', '"provider" is none of the booking systems.')
    if (provider === 'webhook') closeBookingAddress(call, workspace)
    closeSource(call, workspace, provider)
  },
}

/** Tries the key, and keeps it if it opens an account. */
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

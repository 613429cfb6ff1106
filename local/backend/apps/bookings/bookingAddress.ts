/*
 * Gives a workspace a secret URL for its bookings, and ends it again. The secret in the URL is a
 * token issued for the workspace, with a copy in the secrets so that the same URL can be shown
 * again.
 */
import type { Handler } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { dropTokens, findToken, issueToken } from '../../account/oneTimeTokens.ts'
import { sourceWrite } from './bookingSources.ts'

export const BOOKING_ADDRESS_PATH = /^\/api\/bookings\/([^/]+)$/

const PURPOSE = 'bookingAddress'

/** The address to which a workspace's other systems send bookings. A new one ends the old one. */
export function openBookingAddress(services: Services, workspace: string, renew: boolean): string {
  const { records, secrets, origin } = services
  const addressOf = (secret: string) => `${origin}/api/bookings/${secret}`
  const kept = secrets.read(workspace, 'webhook')
  // The copy alone isn't enough: after `closeBookingAddress` its token is gone, so a new address
  // is made.
  if (kept && !renew && findToken(services, PURPOSE, kept)) return addressOf(kept)
  const secret = issueToken(services, PURPOSE, workspace)
  // One commit keeps the secret and marks the source as connected, which also clears an old error.
  records.commit([
    secrets.keep(workspace, 'webhook', secret),
    sourceWrite(workspace, 'webhook', { connected: true, lastError: undefined }),
  ])
  return addressOf(secret)
}

export const closeBookingAddress = (services: Services, workspace: string): void =>
  dropTokens(services, workspace, PURPOSE)

export function bookingAddressHandler(_services: Services): Handler {
  return () => {
    throw new StatusError('UNIMPLEMENTED', 'Not yet.')
  }
}

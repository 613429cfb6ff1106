import type { Handler } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'

export const BOOKING_ADDRESS_PATH = /^\/api\/bookings\/([^/]+)$/

export function bookingAddressHandler(_services: Services): Handler {
  return () => {
    throw new StatusError('UNIMPLEMENTED', 'Not yet.')
  }
}

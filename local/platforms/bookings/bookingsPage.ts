import type { Handler } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'

export const BOOKINGS_PATH = /^\/local\/bookings(?:\/|$)/

export function bookingsHandler(_services: Services): Handler {
  return (_request, response) => sendPage(response, 'Book and buy', [])
}

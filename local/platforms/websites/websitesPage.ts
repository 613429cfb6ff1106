import type { Handler } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'

export const WEBSITES_PATH = /^\/local\/websites(?:\/|$)/

export function websitesHandler(_services: Services): Handler {
  return (_request, response) => sendPage(response, 'Web sites to try', [])
}

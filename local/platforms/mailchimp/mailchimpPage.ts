import type { Handler } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'

export const MAILCHIMP_PATH = '/local/mailchimp'

export function mailchimpHandler(_services: Services): Handler {
  return (_request, response) => sendPage(response, 'Mailchimp', [])
}

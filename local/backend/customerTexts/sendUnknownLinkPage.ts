import type { ServerResponse } from 'node:http'
import { html } from '../../../shared/html.ts'
import { visitorLocalesOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { CustomerTexts } from './customerTexts.ts'
import { CUSTOMER_TEXTS } from './tables.ts'

/**
 * Uses the visitor's language and English, because the language of the business can't be found without a valid link.
 */
export function sendUnknownLinkPage(
  response: ServerResponse,
  textIn: (texts: CustomerTexts) => string,
): void {
  const languages = visitorLocalesOf(response.req)
  const content = languages.map((lang) => html`<p lang="${lang}">${textIn(CUSTOMER_TEXTS[lang])}</p>`)
  sendPage(response, 'Brindlemark', content, languages[0])
}

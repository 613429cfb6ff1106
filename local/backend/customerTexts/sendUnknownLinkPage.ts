import type { ServerResponse } from 'node:http'
import { html } from '../../../shared/html.ts'
import { visitorLocalesOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { CustomerTexts } from './customerTexts.ts'
import { CUSTOMER_TEXTS } from './tables.ts'

/**
 * An invalid link doesn't tell which business it is from, nor the language of that business. So the page uses the
 * visitor's language and English.
 */
export function sendUnknownLinkPage(
  response: ServerResponse,
  textIn: (texts: CustomerTexts) => string,
): void {
  const languages = visitorLocalesOf(response.req)
  const content = languages.map((lang) => html`<p lang="${lang}">${textIn(CUSTOMER_TEXTS[lang])}</p>`)
  sendPage(response, 'Brindlemark', content, languages[0])
}

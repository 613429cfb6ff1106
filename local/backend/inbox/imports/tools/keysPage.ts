/*
 * Shows a page of sample keys, with one article for each import source and a read-only field for
 * each key that selects itself on focus.
 */
import { API_SOURCE_NAMES, API_SOURCES } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { escapeHtml, type Handler } from '../../../../http.ts'
import { sendPage } from '../../../../page.ts'
import { SAMPLE_KEYS } from './toolAccounts.ts'

export const KEYS_PATH = '/local/keys'

/** Where whoever tries the product out finds keys to fetch contacts with. */
export function keysHandler(): Handler {
  // Built once, when the handler is created; requests only send the finished markup.
  const tools = API_SOURCES.map((source) => {
    const keys = SAMPLE_KEYS[source].map(
      ({ key, about }) => `<label>${escapeHtml(about)}
        <input readonly value="${escapeHtml(key)}" onfocus="this.select()"></label>`,
    )
    return `<article><h2>${API_SOURCE_NAMES[source]}</h2>${keys.join('')}</article>`
  })
  const how = `<p>Open Contacts in Brindlemark, then Import contacts. Pick Brevo or Klaviyo, and paste one of these
    keys in place of your own. Nothing is asked of the real Brevo or Klaviyo.</p>`
  return (_request, response) => sendPage(response, 'Keys to try an import with', [how, ...tools])
}

/*
 * Serves a page of sample keys that testers can copy into the settings. The lists of the different
 * services share one shape, so they are joined and drawn alike.
 */
import { html } from '../../shared/html.ts'
import { API_SOURCE_NAMES, API_SOURCES } from '../../shared/inbox/contactImport/contactImport.ts'
import { SAMPLE_KEYS } from '../backend/inbox/contactImport/tools/toolAccounts.ts'
import type { Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import { AI_SAMPLE_KEYS } from './aiProviders/aiAccounts.ts'
import { BOOKING_SAMPLE_KEYS } from './bookings/bookingAccounts.ts'
import { MAILCHIMP_SAMPLE_KEYS } from './mailchimp/mailchimpAccounts.ts'
import type { SampleKeys } from './sampleKeys.ts'

export const KEYS_PATH = '/local/keys'

/**
 * Import sources keep bare keys, so a name and the place to paste them are added here to match the
 * other lists.
 */
const IMPORTS = API_SOURCES.map(
  (source): SampleKeys => ({
    name: API_SOURCE_NAMES[source],
    where: 'Contacts, Import contacts',
    keys: SAMPLE_KEYS[source],
  }),
)

export function keysHandler(): Handler {
  // All of this runs once, when the handler is created; each request then gets the same content.
  const services = [...MAILCHIMP_SAMPLE_KEYS, ...BOOKING_SAMPLE_KEYS, ...AI_SAMPLE_KEYS, ...IMPORTS].map(
    ({ name, where, keys }) => {
      const fields = keys.map(
        ({ key, about }) => html`<label>${about}
          <input readonly value="${key}" onfocus="this.select()"></label>`,
      )
      return html`<article><h2>${name}</h2><p>${where}</p>${fields}</article>`
    },
  )
  const content = html`<p>Paste one of these keys where Brindlemark asks for yours. Each opens a sample account on this
    machine. Nothing is asked of the real services.</p>${services}`
  return (_request, response) => sendPage(response, 'Keys to try', content)
}

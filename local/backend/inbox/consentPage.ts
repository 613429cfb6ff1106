import { html } from '../../../shared/html.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { workspaceOf } from '../../documents/records.ts'
import { type Handler, readForm } from '../../http.ts'
import { postLanguageOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'
import { findToken } from '../account/oneTimeTokens.ts'
import { type AddressNote, consentWrites, contactsOf } from './addressConsent.ts'
import { CONSENT_TEXTS } from './consentTexts.ts'

export const EMAIL_CONSENT_PATH = /^\/m\/([0-9a-f]+)$/

/**
 * Where a person says whether they want a business's e-mails, and changes their mind later. Opening it answers
 * nothing: programs that look for dangerous mail open every link too.
 */
export function emailConsentHandler(services: Services): Handler {
  return async (request, response, url) => {
    // First, since the link may end while a slow line is still at it.
    const answer = request.method === 'POST' && (await readForm(request)).get('answer')
    const token = findToken(services, 'emailConsent', EMAIL_CONSENT_PATH.exec(url.pathname)?.[1] ?? '')
    if (!token || token.isExpired) {
      const gone = Object.values(CONSENT_TEXTS).map((texts) => html`<p>${texts.gone}</p>`)
      sendPage(response, 'Brindlemark', gone)
      return
    }
    const workspace = workspaceOf(token.subject)
    if (answer !== false) {
      if (answer === 'confirmed' || answer === 'unsubscribed')
        services.records.commit(consentWrites(services, token.subject, answer))
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    const name = cleanBusinessName(normalizeWorkspace(services.records.get(workspace), '').name)
    const lang = postLanguageOf(services.records, workspace)
    const { title, yourAddress, answers } = CONSENT_TEXTS[lang]
    // The contact may be gone by now. The answer still counts.
    const email = contactsOf(services, token.subject)[0]?.email ?? yourAddress
    const { status = 'pending' } = services.records.get<AddressNote>(token.subject) ?? {}
    const { standing, yes, no } = answers[status]
    const content = html`<article><p>${standing(name, email)}</p><form method="post" class="row">
      ${yes && html`<button class="main" name="answer" value="confirmed">${yes}</button>`}
      ${no && html`<button name="answer" value="unsubscribed">${no}</button>`}</form></article>`
    sendPage(response, title(name), content, lang)
  }
}

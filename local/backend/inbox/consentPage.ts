import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { workspaceOf } from '../../documents/records.ts'
import { idOf } from '../../documents/store.ts'
import { escapeHtml, type Handler, readBody } from '../../http.ts'
import { languageOf } from '../../language.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'
import { findToken } from '../account/oneTimeTokens.ts'
import { CONSENT_TEXTS } from './consentTexts.ts'
import { answerConsent } from './emailConsent.ts'

export const EMAIL_CONSENT_PATH = /^\/m\/([0-9a-f]+)$/

/**
 * Where a person says whether they want a business's e-mails, and changes their mind later. Opening it answers
 * nothing: programs that look for dangerous mail open every link too.
 */
export function emailConsentHandler(services: Services): Handler {
  const { records } = services
  return async (request, response, url) => {
    const token = findToken(services, 'emailConsent', EMAIL_CONSENT_PATH.exec(url.pathname)?.[1] ?? '')
    const contactPath = token && !token.isExpired ? token.subject : ''
    const { email, emailConsent } = normalizeConversation(records.get(contactPath), idOf(contactPath))
    const workspace = workspaceOf(contactPath)
    const wsId = idOf(workspace)
    const { name = '' } = normalizeWorkspace(records.get(workspace), wsId)
    const lang = languageOf(records, workspace)
    const texts = CONSENT_TEXTS[lang]
    if (!email) {
      sendPage(
        response,
        'Brindlemark',
        Object.values(CONSENT_TEXTS).map(({ gone }) => `<p>${gone}</p>`),
      )
      return
    }
    if (request.method === 'POST') {
      const answer = new URLSearchParams((await readBody(request)).toString('utf8')).get('answer')
      if (answer === 'confirmed' || answer === 'unsubscribed') answerConsent(services, wsId, email, answer)
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    const { standing, ...answers } = texts[emailConsent.status ?? 'pending']
    const { yes = '', no = '' }: { yes?: string; no?: string } = answers
    const buttons = [
      yes && `<button class="main" name="answer" value="confirmed">${yes}</button>`,
      no && `<button name="answer" value="unsubscribed">${no}</button>`,
    ]
    const section = `<article><p>${escapeHtml(standing(name, email))}</p>
      <form method="post" class="row">${buttons.join('')}</form></article>`
    sendPage(response, escapeHtml(texts.title(name)), [section], lang)
  }
}

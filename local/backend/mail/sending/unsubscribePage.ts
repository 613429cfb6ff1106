import { workspaceOf } from '../../../documents/records.ts'
import { type Handler, readBody } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import type { ConsentPageState } from '../../customerTexts/customerTexts.ts'
import { addressConsentPath, consentWrites, findAddressConsent } from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { complain, type MailRef, sentMailAt, unsubscribe } from './mailEvents.ts'
import { parseMailUrl, type SentMail } from './sentRecords.ts'

export const UNSUBSCRIBE_PATH = /^\/m\/[ua]\//

/** Matches what a mail program posts for its own unsubscribe button, as a URL-encoded or a multipart form. */
const ONE_CLICK = /\bList-Unsubscribe(?:=|"\s+)One-Click\b/

/**
 * The pages on which readers unsubscribe or report an e-mail, and can change their minds. The links never expire.
 * Opening a page changes nothing, because mail scanners open every link too.
 */
export function unsubscribeHandler(services: Services): Handler {
  return async (request, response, url) => {
    const posted = request.method === 'POST' ? (await readBody(request)).toString('utf8') : ''
    const { campaign = '', end: id = '' } = parseMailUrl(url.pathname) ?? {}
    const mailRef = { campaign, id }
    const mail = sentMailAt(services, mailRef)
    if (!mail) {
      // The status tells a mail program that its unsubscribe button has failed.
      if (request.method === 'POST') response.statusCode = 404
      return sendGonePage(response)
    }

    const isReport = url.pathname.startsWith('/m/a/')
    if (ONE_CLICK.test(posted)) {
      unsubscribe(services, mailRef, 'unsubsOneClick')
      // Mail programs follow no redirect.
      response.end()
    } else if (request.method === 'POST') {
      storeAnswer(services, mailRef, mail, isReport, new URLSearchParams(posted).get('answer'))
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const standing = getConsentState(services, campaign, mail, isReport)
      sendConsentPage(services, response, workspaceOf(campaign), mail.to, standing)
    }
  }
}

function storeAnswer(
  services: Services,
  mailRef: MailRef,
  { to }: SentMail,
  isReport: boolean,
  status: string | null,
): void {
  if (status === 'confirmed') {
    services.records.commit(
      consentWrites(services, addressConsentPath(workspaceOf(mailRef.campaign), to), status),
    )
  } else if (status === 'unsubscribed') {
    if (isReport) complain(services, mailRef)
    else unsubscribe(services, mailRef, 'unsubsLink')
  }
}

function getConsentState(
  services: Services,
  campaign: string,
  { to, complained }: SentMail,
  isReport: boolean,
): ConsentPageState {
  if (isReport && !complained) return 'reporting'
  if (findAddressConsent(services, workspaceOf(campaign), to).status !== 'unsubscribed') return 'reading'
  return isReport ? 'reported' : 'unsubscribed'
}

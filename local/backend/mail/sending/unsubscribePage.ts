import { workspaceOf } from '../../../documents/records.ts'
import { type Handler, readBody } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import type { ConsentPageState } from '../../customerTexts/customerTexts.ts'
import { addressConsentPath, buildConsentWrites, findAddressConsent } from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { type MailRef, sentMailAt, storeComplaint, unsubscribe } from './mailEvents.ts'
import { parseMailUrl, type SentMail } from './sentRecords.ts'

export const UNSUBSCRIBE_PATH = /^\/m\/[ua]\//

/** Matches what a mail program posts for its own unsubscribe button, as a URL-encoded or a multipart form. */
const ONE_CLICK = /\bList-Unsubscribe(?:=|"\s+)One-Click\b/

/**
 * Serves the pages for unsubscribing and for reporting spam. Opening them changes nothing, because mail scanners open
 * every link too.
 */
export function unsubscribeHandler(services: Services): Handler {
  return async (request, response, url) => {
    const body = request.method === 'POST' ? (await readBody(request)).toString('utf8') : ''
    const { campaignPath = '', lastPart: id = '' } = parseMailUrl(url.pathname) ?? {}
    const mailRef = { campaignPath, id }
    const mail = sentMailAt(services, mailRef)
    if (!mail) {
      // The status tells a mail program that its unsubscribe button has failed.
      if (request.method === 'POST') response.statusCode = 404
      return sendGonePage(response)
    }

    const isReport = url.pathname.startsWith('/m/a/')
    if (ONE_CLICK.test(body)) {
      unsubscribe(services, mailRef, 'unsubsOneClick')
      // Some mail programs do not follow a redirect.
      response.end()
    } else if (request.method === 'POST') {
      storeAnswer(services, mailRef, mail, isReport, new URLSearchParams(body).get('answer'))
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const state = getConsentState(services, campaignPath, mail, isReport)
      sendConsentPage(services, response, workspaceOf(campaignPath), mail.to, state)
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
      buildConsentWrites(services, addressConsentPath(workspaceOf(mailRef.campaignPath), to), status),
    )
  } else if (status === 'unsubscribed') {
    if (isReport) storeComplaint(services, mailRef)
    else unsubscribe(services, mailRef, 'unsubsLink')
  }
}

function getConsentState(
  services: Services,
  campaignPath: string,
  { to, complained }: SentMail,
  isReport: boolean,
): ConsentPageState {
  if (isReport && !complained) return 'reporting'
  if (findAddressConsent(services, workspaceOf(campaignPath), to).status !== 'unsubscribed') return 'reading'
  return isReport ? 'reported' : 'unsubscribed'
}

import { workspaceOf } from '../../../documents/records.ts'
import { type Handler, readBody } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import type { ConsentStanding } from '../../customerTexts/customerTexts.ts'
import { consentOf, consentWrites, notePathOf } from '../../inbox/addressConsent.ts'
import { sendConsentPage, sendGonePage } from '../../inbox/consentPage.ts'
import { complain, type MailPlace, sentMailAt, unsubscribe } from './mailEvents.ts'
import { readMailAddress, type SentMail } from './sentRecords.ts'

export const LEAVE_PATH = /^\/m\/[ua]\//

/** Matches what a mail program posts for its own unsubscribe button, as a URL-encoded or a multipart form. */
const ONE_CLICK = /\bList-Unsubscribe(?:=|"\s+)One-Click\b/

/**
 * The pages on which readers unsubscribe or report an e-mail, and can change their minds. The links never expire.
 * Opening a page changes nothing, because mail scanners open every link too.
 */
export function leaveHandler(services: Services): Handler {
  return async (request, response, url) => {
    const posted = request.method === 'POST' ? (await readBody(request)).toString('utf8') : ''
    const { campaign = '', end: id = '' } = readMailAddress(url.pathname) ?? {}
    const place = { campaign, id }
    const mail = sentMailAt(services, place)
    if (!mail) {
      // The status tells a mail program that its unsubscribe button has failed.
      if (request.method === 'POST') response.statusCode = 404
      return sendGonePage(response)
    }

    const isReport = url.pathname.startsWith('/m/a/')
    if (ONE_CLICK.test(posted)) {
      unsubscribe(services, place, 'unsubsOneClick')
      // Mail programs follow no redirect.
      response.end()
    } else if (request.method === 'POST') {
      answer(services, place, mail, isReport, new URLSearchParams(posted).get('answer'))
      response.writeHead(303, { Location: url.pathname }).end()
    } else {
      const standing = standingOf(services, campaign, mail, isReport)
      sendConsentPage(services, response, workspaceOf(campaign), mail.to, standing)
    }
  }
}

function answer(
  services: Services,
  place: MailPlace,
  { to }: SentMail,
  isReport: boolean,
  status: string | null,
): void {
  if (status === 'confirmed') {
    services.records.commit(consentWrites(services, notePathOf(workspaceOf(place.campaign), to), status))
  } else if (status === 'unsubscribed') {
    if (isReport) complain(services, place)
    else unsubscribe(services, place, 'unsubsLink')
  }
}

function standingOf(
  services: Services,
  campaign: string,
  { to, complained }: SentMail,
  isReport: boolean,
): ConsentStanding {
  if (isReport && !complained) return 'reporting'
  if (consentOf(services, workspaceOf(campaign), to).status !== 'unsubscribed') return 'reading'
  return isReport ? 'reported' : 'unsubscribed'
}

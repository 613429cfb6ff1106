/*
 * Serves the outbox pages and takes the events posted from them. The number of ids in the path
 * selects the view: the whole list, a single mail, a campaign's recipients, or one recipient's
 * mail. Views that find nothing return undefined, which becomes a short message under the link
 * back.
 */
import type { ServerResponse } from 'node:http'
import { type Html, html } from '../../shared/html.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { renderCampaignMail, renderRecipients, simulateEvent } from './campaignMails.ts'
import { renderMailList } from './mailList.ts'
import { renderMail } from './mailView.ts'
import type { OutboxMail } from './outbox.ts'

/**
 * Matches `/local/outbox`, `/local/outbox/<id of an e-mail>` and `/local/outbox/<workspace id>/<campaign id>`. The last
 * one may be followed by the id of one recipient's e-mail.
 */
export const OUTBOX_PATH = /^\/local\/outbox(?:\/[^/]+){0,3}$/

/** Shows the e-mails that a hosted Brindlemark would have sent. */
export function outboxHandler(services: Services): Handler {
  return async (request, response, url) => {
    // `/local/outbox/w1/c2/m3` splits into an empty string, `local`, `outbox` and the ids, so
    // three parts are skipped.
    const [first, campaignId, id = ''] = url.pathname.split('/').slice(3)
    // Built before the ids are checked, but the page branches use it only once both are present.
    const mailRef = { campaignPath: recordPath(`workspaces/${first}`, 'campaigns', campaignId), id }
    if (request.method === 'POST') {
      const event = (await readForm(request)).get('event') ?? ''
      // A post from another origin changes nothing, yet gets the same redirect.
      if (isSameOrigin(request)) simulateEvent(services, mailRef, event)
      // Status 303 makes the browser fetch the page with GET, so reloading it doesn't post the
      // event again.
      response.writeHead(303, { Location: url.pathname }).end()
    } else if (!first) sendPage(response, 'Outbox', renderMailList(services, url))
    else if (!campaignId) sendSubpage(response, 'Email', '/local/outbox', renderSingleMail(services, first))
    else if (!id)
      sendSubpage(
        response,
        'Who got it',
        '/local/outbox',
        renderRecipients(services, mailRef.campaignPath, url),
      )
    else
      sendSubpage(
        response,
        'Email',
        `/local/outbox/${first}/${campaignId}`,
        renderCampaignMail(services, mailRef),
      )
  }
}

function sendSubpage(
  response: ServerResponse,
  title: string,
  parentUrl: string,
  content: Html | undefined,
): void {
  const back = html`<p><a href="${parentUrl}">Back</a></p>`
  sendPage(response, title, [back, content ?? html`<p>There is no such email.</p>`])
}

/**
 * Undefined if no mail is stored under this id.
 */
function renderSingleMail({ records }: Services, id: string): Html | undefined {
  const mail = records.get<OutboxMail>(`localMails/${id}`)
  return mail && renderMail(mail)
}

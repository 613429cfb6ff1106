import type { ServerResponse } from 'node:http'
import { type Html, html } from '../../shared/html.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { campaignMail, peopleList, simulateEvent } from './campaignMails.ts'
import { mailList } from './mailList.ts'
import { mailView } from './mailView.ts'
import type { OutboxMail } from './outbox.ts'

/** `/local/outbox`, then either the id of an e-mail, or those of a workspace, a campaign and a recipient. */
export const OUTBOX_PATH = /^\/local\/outbox(?:\/[^/]+){0,3}$/

/** Shows the e-mails that a hosted Brindlemark would have sent. */
export function outboxHandler(services: Services): Handler {
  return async (request, response, url) => {
    const [first, campaignId, id = ''] = url.pathname.split('/').slice(3)
    const place = { campaign: recordPath(`workspaces/${first}`, 'campaigns', campaignId), id }
    if (request.method === 'POST') {
      const event = (await readForm(request)).get('event') ?? ''
      if (isSameOrigin(request)) simulateEvent(services, place, event)
      response.writeHead(303, { Location: url.pathname }).end()
    } else if (!first) sendPage(response, 'Outbox', mailList(services, url))
    else if (!campaignId) sendBelow(response, 'Email', '/local/outbox', singleMail(services, first))
    else if (!id)
      sendBelow(response, 'Who got it', '/local/outbox', peopleList(services, place.campaign, url))
    else sendBelow(response, 'Email', `/local/outbox/${first}/${campaignId}`, campaignMail(services, place))
  }
}

function sendBelow(response: ServerResponse, title: string, above: string, content: Html | undefined): void {
  const back = html`<p><a href="${above}">Back</a></p>`
  sendPage(response, title, [back, content ?? html`<p>There is no such email.</p>`])
}

function singleMail({ records }: Services, id: string): Html | undefined {
  const mail = records.get<OutboxMail>(`localMails/${id}`)
  return mail && mailView(mail)
}

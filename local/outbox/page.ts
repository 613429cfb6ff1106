import type { IncomingMessage, ServerResponse } from 'node:http'
import { type Html, html } from '../../shared/html.ts'
import { oneOf } from '../../shared/stored.ts'
import { decideAccess, REQUEST_STATUSES, requestPath } from '../backend/account/letIn.ts'
import { type Handler, isFromHere, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { campaignMail, letHappen, peopleList } from './campaignMails.ts'
import { mailList } from './mailList.ts'
import { mailView } from './mailView.ts'
import type { SentMail } from './outbox.ts'

/** Below the outbox lie single mails, and campaigns with a mail for each person. */
export const OUTBOX_PATH = /^\/local\/(?:access|outbox(?:\/[^/]+){0,3})$/

/** Plain pages for whoever tries the product out: the mail it would have sent, and who asks to be let in. */
export function outboxHandler(services: Services): Handler {
  return async (request, response, url) => {
    if (url.pathname === '/local/access') {
      await access(services, request, response)
      return
    }
    const [first, campaignId, id = ''] = url.pathname.split('/').slice(3)
    const place = { campaign: `workspaces/${first}/campaigns/${campaignId}`, id }
    if (request.method === 'POST') {
      const event = (await readForm(request)).get('event') ?? ''
      if (isFromHere(request)) letHappen(services, place, event)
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
  const mail = records.get<SentMail>(`localMails/${id}`)
  return mail && mailView(mail)
}

interface AccessRequest {
  name: string
  email: string
  status: string
}

async function access(services: Services, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { records } = services
  if (request.method === 'POST') {
    const form = await readForm(request)
    const uid = form.get('uid') ?? ''
    const status = oneOf(form.get('status'), REQUEST_STATUSES)
    if (isFromHere(request) && status && records.get(requestPath(uid))) decideAccess(services, uid, status)
    response.writeHead(303, { Location: '/local/access' }).end()
    return
  }
  const sections = records.list<AccessRequest>('accessRequests').map(
    ({ id, name, email, status }) => html`<h2>${name}</h2><p>${email}: ${status}</p>
      <form method="post"><input type="hidden" name="uid" value="${id}">
      <button class="main" name="status" value="approved">Let in</button> <button name="status" value="rejected">Refuse</button>
      </form>`,
  )
  const articles = sections.map((section) => html`<article>${section}</article>`)
  sendPage(response, 'Who asks for access', articles.length > 0 ? articles : html`<p>Nothing here yet.</p>`)
}

import type { IncomingMessage, ServerResponse } from 'node:http'
import { type Html, html } from '../../shared/html.ts'
import { type Handler, isFromHere, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import type { SentMail } from './outbox.ts'

export const OUTBOX_PATH = /^\/local\/(outbox|access)$/

/** Two plain pages for whoever tries the product out: the mail it would have sent, and who asks to be let in. */
export function outboxHandler(services: Services): Handler {
  return async (request, response, url) => {
    if (url.pathname === '/local/outbox')
      showList(response, 'Outbox', services.outbox.list().map(mailSection))
    else await access(services, request, response)
  }
}

interface AccessRequest {
  name: string
  email: string
  status: string
}

async function access(
  { records }: Services,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  if (request.method === 'POST') {
    const form = await readForm(request)
    const path = `accessRequests/${form.get('uid')}`
    if (isFromHere(request) && records.get(path)) records.merge(path, { status: form.get('status') })
    response.writeHead(303, { Location: '/local/access' }).end()
    return
  }
  const sections = records.list<AccessRequest>('accessRequests').map(
    ({ id, name, email, status }) => html`<h2>${name}</h2><p>${email}: ${status}</p>
      <form method="post"><input type="hidden" name="uid" value="${id}">
      <button class="main" name="status" value="approved">Let in</button> <button name="status" value="rejected">Refuse</button>
      </form>`,
  )
  showList(response, 'Who asks for access', sections)
}

function mailSection({ to, subject, text, link, sentAt }: SentMail): Html {
  return html`<h2>${subject}</h2>
    <p>To ${to}, <time>${sentAt.toISOString().slice(0, 16).replace('T', ' ')}</time></p>
    <p style="white-space: pre-line">${text}</p>${link && html`<p><a href="${link.url}">${link.label}</a></p>`}`
}

function showList(response: ServerResponse, title: string, entries: Html[]): void {
  const articles = entries.map((entry) => html`<article>${entry}</article>`)
  sendPage(response, title, articles.length > 0 ? articles : html`<p>Nothing here yet.</p>`)
}

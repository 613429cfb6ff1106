import type { IncomingMessage, ServerResponse } from 'node:http'
import { escapeHtml, type Handler, isFromHere, readForm } from '../http.ts'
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
    ({
      id,
      name,
      email,
      status,
    }) => `<h2>${escapeHtml(name)}</h2><p>${escapeHtml(email)}: ${escapeHtml(status)}</p>
      <form method="post"><input type="hidden" name="uid" value="${escapeHtml(id)}">
      <button class="main" name="status" value="approved">Let in</button> <button name="status" value="rejected">Refuse</button>
      </form>`,
  )
  showList(response, 'Who asks for access', sections)
}

function mailSection({ to, subject, text, link, sentAt }: SentMail): string {
  const button = link ? `<p><a href="${escapeHtml(link.url)}">${escapeHtml(link.label)}</a></p>` : ''
  return `<h2>${escapeHtml(subject)}</h2>
    <p>To ${escapeHtml(to)}, <time>${sentAt.toISOString().slice(0, 16).replace('T', ' ')}</time></p>
    <p style="white-space: pre-line">${escapeHtml(text)}</p>${button}`
}

function showList(response: ServerResponse, title: string, entries: string[]): void {
  const articles = entries.map((entry) => `<article>${entry}</article>`)
  sendPage(response, title, articles.length > 0 ? articles : ['<p>Nothing here yet.</p>'])
}

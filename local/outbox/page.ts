import type { IncomingMessage, ServerResponse } from 'node:http'
import { escapeHtml, type Handler, readBody } from '../http.ts'
import type { Services } from '../services.ts'
import type { SentMail } from './outbox.ts'

export const OUTBOX_PATH = /^\/local\/(outbox|access)$/

/** Two plain pages for whoever tries the product out: the mail it would have sent, and who asks to be let in. */
export function outboxHandler(services: Services): Handler {
  return async (request, response, url) => {
    if (url.pathname === '/local/outbox')
      sendPage(response, 'Outbox', services.outbox.list().map(mailSection))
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
    const form = new URLSearchParams((await readBody(request)).toString('utf8'))
    const path = `accessRequests/${form.get('uid')}`
    const isFromHere = request.headers['sec-fetch-site'] === 'same-origin'
    if (isFromHere && records.get(path)) records.merge(path, { status: form.get('status') })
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
      <button name="status" value="approved">Let in</button> <button name="status" value="rejected">Refuse</button>
      </form>`,
  )
  sendPage(response, 'Who asks for access', sections)
}

function mailSection({ to, subject, text, link, sentAt }: SentMail): string {
  const button = link ? `<p><a href="${escapeHtml(link.url)}">${escapeHtml(link.label)}</a></p>` : ''
  return `<h2>${escapeHtml(subject)}</h2>
    <p>To ${escapeHtml(to)}, <time>${sentAt.toISOString().slice(0, 16).replace('T', ' ')}</time></p>
    <p style="white-space: pre-line">${escapeHtml(text)}</p>${button}`
}

function sendPage(response: ServerResponse, title: string, sections: string[]): void {
  const body =
    sections.map((section) => `<section>${section}</section>`).join('<hr>') || '<p>Nothing here yet.</p>'
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' })
  response.end(`<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <link rel="icon" href="/favicon.svg"><title>${title}</title><style>:root{color-scheme:light dark}body{font:16px/1.5 system-ui;max-width:40rem;
    margin:2rem auto;padding:0 1rem}</style><main><h1>${title}</h1>${body}</main></html>`)
}

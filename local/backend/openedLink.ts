import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendUnknownLinkPage } from './customerTexts/sendUnknownLinkPage.ts'

/** User agents of search engines and link previews. Phones of the brand Cubot are no robots. */
const ROBOTS = /(?<!cu)bot\b|crawler|spider|preview|externalhit|externalagent|^whatsapp/i

/** False for robots, and for browsers that only prefetch a page. */
export function isByPerson({ headers }: IncomingMessage): boolean {
  const purpose = headers['sec-purpose'] ?? headers.purpose ?? ''
  return !purpose.includes('prefetch') && !ROBOTS.test(headers['user-agent'] ?? '')
}

export const isGetByPerson = (request: IncomingMessage): boolean =>
  request.method === 'GET' && isByPerson(request)

/** Redirects to the link's target. Without one, shows a page which says that the link no longer works. */
export function redirectToTarget(response: ServerResponse, target = ''): void {
  if (URL.canParse(target)) {
    response.writeHead(302, { Location: new URL(target).href, 'Cache-Control': 'no-store' }).end()
  } else sendUnknownLinkPage(response, ({ gone }) => gone.link)
}

const PIXEL = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')

/**
 * Answers with an invisible picture. E-mails and landing pages contain it, so a request for it shows that somebody has
 * opened them.
 */
export function sendPixel(response: ServerResponse): void {
  response.writeHead(200, { 'Content-Type': 'image/gif', 'Cache-Control': 'no-store' }).end(PIXEL)
}

import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendUnknownLinkPage } from './customerTexts/sendUnknownLinkPage.ts'

/** Cubot is a brand of phones, not a robot. */
const ROBOTS = /(?<!cu)bot\b|crawler|spider|preview|externalhit|externalagent|^whatsapp/i

export function isByPerson({ headers }: IncomingMessage): boolean {
  const purpose = headers['sec-purpose'] ?? headers.purpose ?? ''
  return !purpose.includes('prefetch') && !ROBOTS.test(headers['user-agent'] ?? '')
}

export const isGetByPerson = (request: IncomingMessage): boolean =>
  request.method === 'GET' && isByPerson(request)

export function redirectToTarget(response: ServerResponse, target = ''): void {
  if (URL.canParse(target)) {
    response.writeHead(302, { Location: new URL(target).href, 'Cache-Control': 'no-store' }).end()
  } else sendUnknownLinkPage(response, ({ gone }) => gone.link)
}

const PIXEL = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')

/** E-mails and landing pages load this invisible picture, so that the server can count how often they are opened. */
export function sendPixel(response: ServerResponse): void {
  response.writeHead(200, { 'Content-Type': 'image/gif', 'Cache-Control': 'no-store' }).end(PIXEL)
}

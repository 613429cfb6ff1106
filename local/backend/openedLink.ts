import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendToStranger } from './customerTexts/sendToStranger.ts'

/** Programs that make previews of links, but not the telephones of the make Cubot. */
const ROBOTS = /(?<!cu)bot\b|crawler|spider|preview|externalhit|externalagent|^whatsapp/i

/** Whether a person does this: no robot, and no browser that only thinks they might. */
export function isByPerson({ headers }: IncomingMessage): boolean {
  const purpose = headers['sec-purpose'] ?? headers.purpose ?? ''
  return !purpose.includes('prefetch') && !ROBOTS.test(headers['user-agent'] ?? '')
}

export const isOpenedByPerson = (request: IncomingMessage): boolean =>
  request.method === 'GET' && isByPerson(request)

/** Leads whoever has opened a link to its target, or tells them that it has none any more. */
export function leadOn(response: ServerResponse, target = ''): void {
  if (URL.canParse(target)) {
    response.writeHead(302, { Location: new URL(target).href, 'Cache-Control': 'no-store' }).end()
  } else sendToStranger(response, ({ gone }) => gone.link)
}

const PIXEL = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')

/** A picture that nobody sees: only that it was asked for counts. */
export function sendPixel(response: ServerResponse): void {
  response.writeHead(200, { 'Content-Type': 'image/gif', 'Cache-Control': 'no-store' }).end(PIXEL)
}

import type { IncomingMessage, ServerResponse } from 'node:http'
import { isWebLink } from '../shared/links.ts'
import { isRecord, type Stored } from '../shared/stored.ts'
import { isTooDeep } from './deepJson.ts'
import { HTTP_CODES, StatusError } from './status.ts'

export type Handler = (request: IncomingMessage, response: ServerResponse, url: URL) => Promise<void> | void

const MAX_BODY_BYTES = 64 * 1024 * 1024

export async function readBody(request: IncomingMessage, maxBytes = MAX_BODY_BYTES): Promise<Buffer> {
  const chunks: Buffer[] = []
  let size = 0
  // Whoever sends too much still hears why: the connection stays open for the answer.
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    size += chunk.length
    if (size > maxBytes) throw new StatusError('INVALID_ARGUMENT', 'The request is too large.')
    chunks.push(chunk)
  }
  return Buffer.concat(chunks)
}

export async function readJson(request: IncomingMessage, maxBytes?: number): Promise<Stored> {
  const text = (await readBody(request, maxBytes)).toString('utf8')
  const sent = text ? jsonOf(text) : {}
  if (!isRecord(sent)) throw new StatusError('INVALID_ARGUMENT', 'The request holds no JSON object.')
  return sent
}

export const readForm = async (request: IncomingMessage, maxBytes?: number): Promise<URLSearchParams> =>
  new URLSearchParams((await readBody(request, maxBytes)).toString('utf8'))

/** Whether a page of this address has asked, so that no other site presses its buttons. */
export const isFromHere = ({ headers }: IncomingMessage): boolean =>
  headers['sec-fetch-site'] === 'same-origin'

/** Empty where there is no such cookie. */
export const cookieOf = ({ headers }: IncomingMessage, name: string): string =>
  new RegExp(`(?:^|; )${name}=(\\w+)`).exec(headers.cookie ?? '')?.[1] ?? ''

/** Nothing where it is no JSON. */
export function jsonOf(text: string): unknown {
  if (isTooDeep(text)) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

export function sendJson(response: ServerResponse, body: unknown, code = 200): void {
  response.writeHead(code, { 'Content-Type': 'application/json; charset=utf-8' })
  response.end(JSON.stringify(body))
}

/** The error answer that all hosted services share. */
export function sendError(response: ServerResponse, error: unknown): void {
  // The browser has left the page that asked.
  if (response.destroyed) return
  const known = error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.')
  if (known !== error) console.error('[local]', error)
  const { status, message, details } = known
  const code = HTTP_CODES[status]
  if (response.headersSent) response.destroy()
  else
    sendJson(response, { error: { code, status, message, ...(details !== undefined && { details }) } }, code)
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`)
}

/** A web address as browsers write it; nothing for any other, which a link could run as a program. */
export const webAddressOf = (text: string): string | undefined =>
  isWebLink(text) && URL.canParse(text) ? new URL(text).href : undefined

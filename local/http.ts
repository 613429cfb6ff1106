import type { IncomingMessage, ServerResponse } from 'node:http'
import { HOUR_MS } from '../shared/durations.ts'
import { isWebLink } from '../shared/links.ts'
import { isRecord, type Stored } from '../shared/stored.ts'
import { HTTP_CODES, StatusError } from './status.ts'

export type Handler = (request: IncomingMessage, response: ServerResponse, url: URL) => Promise<void> | void

const MAX_BODY_BYTES = 64 * 1024

/** Node's default of five minutes would cut off slow uploads. */
export const REQUEST_TIMEOUT_MS = HOUR_MS

export function readBody(request: IncomingMessage, maxBytes = MAX_BODY_BYTES): Promise<Buffer> {
  return new Promise((resolve, reject) => {
    let chunks: Buffer[] = []
    let size = 0
    request
      .on('data', (chunk: Buffer) => {
        size += chunk.length
        if (size <= maxBytes) {
          chunks.push(chunk)
          return
        }
        // Further data is received but discarded, so that the client can read the answer.
        chunks = []
        reject(new StatusError('INVALID_ARGUMENT', 'The request is too large.'))
      })
      .on('end', () => resolve(Buffer.concat(chunks)))
      .on('error', reject)
  })
}

export async function readJson(request: IncomingMessage, maxBytes?: number): Promise<Stored> {
  const text = (await readBody(request, maxBytes)).toString('utf8')
  const body = text ? parseJson(text) : {}
  if (!isRecord(body)) throw new StatusError('INVALID_ARGUMENT', 'The request holds no JSON object.')
  return body
}

export const readForm = async (request: IncomingMessage, maxBytes?: number): Promise<URLSearchParams> =>
  new URLSearchParams((await readBody(request, maxBytes)).toString('utf8'))

/** Protects against CSRF. */
export function isSameOrigin({ headers }: IncomingMessage): boolean {
  const site = headers['sec-fetch-site']
  if (site) return site === 'same-origin'
  // Older versions of Safari send only the `Origin` header.
  const { origin = '', host } = headers
  return URL.canParse(origin) && new URL(origin).host === host
}

/** Use it only for services that identify the caller by a token, not by a cookie. */
export function allowAnyOrigin(handler: Handler, methods = 'POST'): Handler {
  return (request, response, url) => {
    response.setHeader('Access-Control-Allow-Origin', '*')
    if (request.method !== 'OPTIONS') return handler(request, response, url)
    response.setHeader('Access-Control-Allow-Methods', methods)
    response.setHeader(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? '',
    )
    response.writeHead(204).end()
  }
}

export const readCookie = ({ headers }: IncomingMessage, name: string): string =>
  new RegExp(`(?:^|; )${name}=(\\w+)`).exec(headers.cookie ?? '')?.[1] ?? ''

/** Undefined for invalid JSON. */
export function parseJson(text: string): unknown {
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

/** Uses the error format of Google's APIs, which the Firebase libraries expect. */
export function sendError(response: ServerResponse, error: unknown): void {
  if (response.destroyed) return
  const known = error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.')
  if (known !== error) console.error('[local]', error)
  const { status, message, details } = known
  const code = HTTP_CODES[status]
  if (response.headersSent) response.destroy()
  else
    sendJson(response, { error: { code, status, message, ...(details !== undefined && { details }) } }, code)
}

/** The normalised URL. Undefined unless it is a web address, since a link such as `javascript:` could run a script. */
export const normalizeWebUrl = (text: string): string | undefined =>
  isWebLink(text) && URL.canParse(text) ? new URL(text).href : undefined

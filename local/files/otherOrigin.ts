import { readFileSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import { join } from 'node:path'
import { fromAnywhere, type Handler } from '../http.ts'

/** One of a bucket's rules. */
interface CorsRule {
  origin: string[]
  method: string[]
}

/** What the bucket of a hosted project is told, too. */
const RULES: CorsRule[] = JSON.parse(readFileSync(join(import.meta.dirname, '../../cors.json'), 'utf8'))

/** What the client library reads of an answer to a piece of an upload. */
const UPLOAD_HEADERS = 'X-Goog-Upload-Status, X-Goog-Upload-URL, X-Goog-Upload-Size-Received'

/** The same place where files lie: to browsers another origin than the client's, as in a hosted project. */
export const amongFiles = (address: string): string => address.replace('//localhost', '//127.0.0.1')

/** Scripts of the client may speak to the storage, and read the files themselves as far as the bucket's rules say. */
export function atOtherOrigin(handler: Handler, rules = RULES): Handler {
  const spokenTo = fromAnywhere(handler, 'POST, PATCH, DELETE')
  return (request, response, url) => {
    if (url.searchParams.get('alt') !== 'media') {
      response.setHeader('Access-Control-Expose-Headers', UPLOAD_HEADERS)
      return spokenTo(request, response, url)
    }
    if (!request.headers.host?.startsWith('127.0.0.1')) {
      // Stored addresses name no port, and so begin at the page's own origin.
      const headers = { Location: amongFiles(url.href), 'Cache-Control': 'private, max-age=3600' }
      response.writeHead(307, headers).end()
      return
    }
    const allowed = allowedOrigin(rules, request)
    if (allowed) response.setHeader('Access-Control-Allow-Origin', allowed)
    return handler(request, response, url)
  }
}

/** A request that names no origin hears nothing of the rules. */
function allowedOrigin(rules: CorsRule[], { headers: { origin }, method = '' }: IncomingMessage) {
  const origins = rules.filter((rule) => rule.method.includes(method)).flatMap((rule) => rule.origin)
  return origin && origins.find((one) => one === '*' || one === origin)
}

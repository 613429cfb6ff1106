import { readFileSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import { join } from 'node:path'
import { allowAnyOrigin, type Handler } from '../http.ts'

interface CorsRule {
  origin: string[]
  method: string[]
}

/** In a hosted project, the storage bucket is configured with the same file. */
const RULES: CorsRule[] = JSON.parse(readFileSync(join(import.meta.dirname, '../../cors.json'), 'utf8'))

const UPLOAD_HEADERS = 'X-Goog-Upload-Status, X-Goog-Upload-URL, X-Goog-Upload-Size-Received'

/** Gives the storage a host of its own, so that browsers treat it as another origin, as in a hosted project. */
export const toFilesOrigin = (url: string): string => url.replace('//localhost', '//127.0.0.1')

/**
 * Scripts of any origin may call the storage, but read the contents of files only if the bucket's CORS rules allow it.
 */
export function withBucketCors(handler: Handler, rules = RULES): Handler {
  const handlerWithCors = allowAnyOrigin(handler, 'POST, PATCH, DELETE')
  return (request, response, url) => {
    if (url.searchParams.get('alt') !== 'media') {
      response.setHeader('Access-Control-Expose-Headers', UPLOAD_HEADERS)
      return handlerWithCors(request, response, url)
    }
    if (!request.headers.host?.startsWith('127.0.0.1')) {
      // Stored URLs have no host, so browsers request them from the page's own origin. This redirects them to the
      // storage's.
      const headers = { Location: toFilesOrigin(url.href), 'Cache-Control': 'private, max-age=3600' }
      response.writeHead(307, headers).end()
      return
    }
    const allowed = allowedOrigin(rules, request)
    if (allowed) response.setHeader('Access-Control-Allow-Origin', allowed)
    return handler(request, response, url)
  }
}

function allowedOrigin(rules: CorsRule[], { headers: { origin }, method = '' }: IncomingMessage) {
  const origins = rules.filter((rule) => rule.method.includes(method)).flatMap((rule) => rule.origin)
  return origin && origins.find((one) => one === '*' || one === origin)
}

import { type IncomingHttpHeaders, request } from 'node:http'
import { text } from 'node:stream/consumers'
import { PAGES_DOMAIN } from './backend/pages/getDeploymentUrls.ts'
import type { LocalServer } from './server.ts'

interface Answer {
  status: number | undefined
  headers: IncomingHttpHeaders
  text: string
}

/**
 * Requests a path on the domain of the landing pages. `fetch` can't do this, because it can't set the `Host` header.
 */
export function visit(
  { origin }: Pick<LocalServer, 'origin'>,
  path: string,
  { method = 'GET', headers = {}, body }: { method?: string; headers?: object; body?: URLSearchParams } = {},
): Promise<Answer> {
  const { port } = new URL(origin)
  return new Promise((resolve, reject) => {
    const options = { port, path, method, headers: { Host: `${PAGES_DOMAIN}:${port}`, ...headers } }
    request({ host: '127.0.0.1', ...options }, async (response) => {
      const { statusCode: status, headers } = response
      resolve({ status, headers, text: await text(response) })
    })
      .on('error', reject)
      .end(body?.toString())
  })
}

import type { IncomingMessage } from 'node:http'
import type { Handler } from './http.ts'
import { StatusError } from './status.ts'

/** Without a `host`, the route is served on localhost. */
export type Route = [path: string | RegExp, handler: Handler, host?: string]

const OWN_HOSTS = /^(?:localhost|127\.0\.0\.1|\[::1\])(?::\d+)?$/i

export function findRoute(
  routes: Route[],
  { headers, url = '' }: Pick<IncomingMessage, 'headers' | 'url'>,
  origin: string,
): { handler: Handler; url: URL } {
  const { host = '' } = headers
  const publicHost = OWN_HOSTS.test(host) ? undefined : host.toLowerCase().replace(/:\d+$/, '')
  const routesOfHost = routes.filter(([, , name]) => name === publicHost)
  // Protects against DNS rebinding: another site could point its domain here, and its scripts could then read the
  // answers.
  if (routesOfHost.length === 0)
    throw new StatusError('PERMISSION_DENIED', `Brindlemark answers at ${origin} only.`)
  const fullUrl = parseUrl(publicHost === undefined ? origin : `http://${host}`, url)
  const route = routesOfHost.find(([path]) =>
    typeof path === 'string' ? path === fullUrl.pathname : path.test(fullUrl.pathname),
  )
  if (!route) throw new StatusError('NOT_FOUND', 'There is no such address.')
  return { handler: route[1], url: fullUrl }
}

function parseUrl(origin: string, path: string): URL {
  if (!URL.canParse(origin + path)) throw new StatusError('INVALID_ARGUMENT', 'There is no such address.')
  const parsed = new URL(origin + path)
  try {
    decodeURIComponent(parsed.pathname)
  } catch {
    // The URL is cut off or mistyped. With its percent signs escaped, it can be decoded.
    parsed.pathname = parsed.pathname.replaceAll('%', '%25')
  }
  return parsed
}

import type { IncomingMessage } from 'node:http'
import { inOneStep, Work } from './documents/work.ts'
import { type Handler, networkOf } from './http.ts'
import { StatusError } from './status.ts'

/** What answers at an address: at `host` alone, or where none is named at the client's own. */
export type Route = [path: string | RegExp, handler: Handler, host?: string]

/** However many visitors come at once, they take turns with each other and with whoever is at work here. */
export function inTurns(routes: Route[]): Route[] {
  // Node lets one new connection in between two turns, so each is short.
  const work = new Work(2, Number.POSITIVE_INFINITY)
  const inTurn =
    (handler: Handler): Handler =>
    async (request, response, url) => {
      const answer = () => (response.destroyed ? undefined : handler(request, response, url))
      await work.do(networkOf(request), inOneStep(answer))
    }
  return routes.map(([path, handler, host]) => [path, inTurn(handler), host])
}

const OWN_HOSTS = /^(?:localhost|127\.0\.0\.1|\[::1\])(?::\d+)?$/i

/** Who answers a request, and the whole address that was asked for. */
export function findRoute(
  routes: Route[],
  { headers, url = '' }: Pick<IncomingMessage, 'headers' | 'url'>,
  origin: string,
): { handler: Handler; url: URL } {
  const { host = '' } = headers
  const other = OWN_HOSTS.test(host) ? undefined : host.toLowerCase().replace(/:\d+$/, '')
  const there = routes.filter(([, , name]) => name === other)
  // A page elsewhere could have its own name lead here, and would then be let in as this one.
  if (there.length === 0) throw new StatusError('PERMISSION_DENIED', `Brindlemark answers at ${origin} only.`)
  const address = addressOf(other === undefined ? origin : `http://${host}`, url)
  const route = there.find(([path]) =>
    typeof path === 'string' ? path === address.pathname : path.test(address.pathname),
  )
  if (!route) throw new StatusError('NOT_FOUND', 'There is no such address.')
  return { handler: route[1], url: address }
}

function addressOf(origin: string, path: string): URL {
  if (!URL.canParse(origin + path)) throw new StatusError('INVALID_ARGUMENT', 'There is no such address.')
  const address = new URL(origin + path)
  try {
    decodeURIComponent(address.pathname)
  } catch {
    // Cut or mistyped. Whoever asked gets the page that says so.
    address.pathname = address.pathname.replaceAll('%', '%25')
  }
  return address
}
